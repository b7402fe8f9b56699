// Methods that cannot throw by themselves may do so once a script replaced them, yet the compiler would let
// their callers rely on it: such a caller would neither catch the script's error nor clean up after it.
//
// So before any code is written, every method begins with a call that may throw. PatchPass takes it away.

#include <clang/AST/ASTConsumer.h>
#include <clang/AST/ASTContext.h>
#include <clang/AST/DeclCXX.h>
#include <clang/AST/ExprCXX.h>
#include <clang/Frontend/FrontendPluginRegistry.h>

using namespace clang;

namespace {

class MayThrow : public ASTConsumer {
public:
    void Initialize(ASTContext& context) override { _context = &context; }

    void HandleInlineFunctionDefinition(FunctionDecl* function) override { Mark(function); }

    bool HandleTopLevelDecl(DeclGroupRef group) override {
        for (Decl* declaration : group) Visit(declaration);
        return true;
    }

private:
    void Visit(Decl* declaration) {
        if (isa<NamespaceDecl>(declaration))
            for (Decl* inner : cast<NamespaceDecl>(declaration)->decls()) Visit(inner);
        else if (auto* function = dyn_cast<FunctionDecl>(declaration))
            Mark(function);
    }

    void Mark(FunctionDecl* function) {
        if (!isa<CXXMethodDecl>(function) || function->isDependentContext() || function->isConstexpr() ||
            !function->doesThisDeclarationHaveABody() ||
            _context->getSourceManager().isInSystemHeader(function->getLocation()) ||
            StringRef(function->getQualifiedNameAsString()).starts_with("engine::"))
            return;
        auto* body = dyn_cast_or_null<CompoundStmt>(function->getBody());
        if (!body || !_marked.insert(function).second) return;
        std::vector<Stmt*> statements(body->body_begin(), body->body_end());
        statements.insert(statements.begin(), CallMarker(body->getLBracLoc()));
        function->setBody(CompoundStmt::Create(*_context, statements, FPOptionsOverride(),
                                               body->getLBracLoc(), body->getRBracLoc()));
    }

    Expr* CallMarker(SourceLocation place) {
        const QualType type = Marker()->getType();
        Expr* name = DeclRefExpr::Create(*_context, NestedNameSpecifierLoc(), SourceLocation(), Marker(),
                                         false, place, type, VK_LValue);
        Expr* pointer =
            ImplicitCastExpr::Create(*_context, _context->getPointerType(type), CK_FunctionToPointerDecay,
                                     name, nullptr, VK_PRValue, FPOptionsOverride());
        return CallExpr::Create(*_context, pointer, {}, _context->VoidTy, VK_PRValue, place,
                                FPOptionsOverride());
    }

    FunctionDecl* Marker() {
        if (_marker) return _marker;
        const QualType type =
            _context->getFunctionType(_context->VoidTy, {}, FunctionProtoType::ExtProtoInfo());
        _marker = FunctionDecl::Create(*_context, _context->getTranslationUnitDecl(), SourceLocation(),
                                       SourceLocation(), &_context->Idents.get("methodMayThrow"), type,
                                       nullptr, SC_Extern);
        return _marker;
    }

    ASTContext* _context = nullptr;
    FunctionDecl* _marker = nullptr;
    llvm::DenseSet<FunctionDecl*> _marked;
};

class MarkMethods : public PluginASTAction {
protected:
    std::unique_ptr<ASTConsumer> CreateASTConsumer(CompilerInstance&, StringRef) override {
        return std::make_unique<MayThrow>();
    }
    bool ParseArgs(const CompilerInstance&, const std::vector<std::string>&) override { return true; }
    ActionType getActionType() override { return AddBeforeMainAction; }
};

const FrontendPluginRegistry::Add<MarkMethods> added("patch", "lets errors of replaced methods through");

}  // namespace
