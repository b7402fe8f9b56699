// A pass of the compiler that lets scripts replace the methods of the game.
//
// Every method gets a slot `__patch_<its mangled name>`. At its beginning it looks whether a replacement is
// installed there; if so, it tells which slot is calling, calls the replacement with its own arguments and
// returns the result. A constructor calls it at its end instead: without its body the object would not exist.

#include <llvm/Demangle/Demangle.h>
#include <llvm/IR/IRBuilder.h>
#include <llvm/IR/Module.h>
#include <llvm/Passes/PassBuilder.h>
#include <llvm/Passes/PassPlugin.h>

#include <string>
#include <vector>

using namespace llvm;

namespace {

struct Method {
    Function* function;
    bool isConstructor;
};

/// Members of the game's classes: neither the libraries' nor lambdas, operators and what has no name outside
/// its file.
bool IsReplaceable(const std::string& name, const std::string& readable) {
    if (name.rfind("_ZN", 0) != 0) return false;
    for (const char* other :
         {"std::", "engine::", "testing::", "__gnu", "operator", "lambda", "'", "~", "(anonymous"})
        if (readable.find(other) < readable.find('(')) return false;
    return readable.find("::") < readable.find('(') && readable.find(' ') > readable.find('(');
}

bool IsConstructor(const std::string& readable) {
    const size_t end = readable.find('(');
    const size_t colons = readable.rfind("::", end);
    const std::string name = readable.substr(colons + 2, end - colons - 2);
    const std::string owner = readable.substr(0, colons);
    const size_t outer = owner.rfind("::");
    return (outer == std::string::npos ? owner : owner.substr(outer + 2)) == name;
}

std::vector<Method> FindMethods(Module& module) {
    std::vector<Method> methods;
    for (Function& function : module) {
        if (function.isDeclaration() || function.hasAvailableExternallyLinkage() || function.isVarArg())
            continue;
        const std::string name = function.getName().str();
        const std::string readable = demangle(name);
        if (IsReplaceable(name, readable)) methods.push_back({&function, IsConstructor(readable)});
    }
    return methods;
}

class PatchPass : public PassInfoMixin<PatchPass> {
public:
    static bool isRequired() { return true; }

    PreservedAnalyses run(Module& module, ModuleAnalysisManager&) {
        const std::vector<Method> methods = FindMethods(module);
        if (methods.empty()) return PreservedAnalyses::all();
        _pointer = PointerType::getUnqual(module.getContext());
        _slot = StructType::get(module.getContext(), {_pointer, _pointer});
        _current = module.getOrInsertGlobal("currentPatchSlot", _pointer);
        for (const Method& method : methods) {
            method.function->removeFnAttr(Attribute::NoUnwind);  // a replacement may throw
            if (method.isConstructor)
                CallAtEnd(*method.function);
            else
                CallInstead(*method.function);
        }
        return PreservedAnalyses::none();
    }

private:
    GlobalVariable* AddSlot(Function& function) {
        Module& module = *function.getParent();
        const std::string name = "__patch_" + function.getName().str();
        GlobalVariable* announced = module.getGlobalVariable(name);
        auto* slot = new GlobalVariable(module, _slot, false, GlobalValue::LinkOnceODRLinkage,
                                        ConstantAggregateZero::get(_slot), name);
        if (announced) {
            announced->replaceAllUsesWith(slot);
            slot->takeName(announced);
            announced->eraseFromParent();
        }
        slot->setComdat(module.getOrInsertComdat(name));
        return slot;
    }

    CallInst* Call(IRBuilder<>& builder, Function& function, GlobalVariable* slot, Value* replacement) {
        builder.CreateStore(slot, _current);
        std::vector<Value*> arguments;
        for (Argument& argument : function.args()) arguments.push_back(&argument);
        CallInst* call = builder.CreateCall(function.getFunctionType(), replacement, arguments);
        call->setCallingConv(function.getCallingConv());
        call->setAttributes(AttributeList::get(function.getContext(), AttributeSet(),
                                               function.getAttributes().getRetAttrs(),
                                               ParameterAttributes(function)));
        return call;
    }

    static std::vector<AttributeSet> ParameterAttributes(Function& function) {
        std::vector<AttributeSet> all;
        for (unsigned i = 0; i < function.arg_size(); ++i)
            all.push_back(function.getAttributes().getParamAttrs(i));
        return all;
    }

    void CallInstead(Function& function) {
        BasicBlock* body = &function.getEntryBlock();
        LLVMContext& context = function.getContext();
        BasicBlock* ask = BasicBlock::Create(context, "ask", &function, body);
        BasicBlock* replaced = BasicBlock::Create(context, "replaced", &function, body);
        GlobalVariable* slot = AddSlot(function);

        IRBuilder<> builder(ask);
        Locate(builder, function);
        Value* replacement = builder.CreateLoad(_pointer, slot);
        builder.CreateCondBr(builder.CreateIsNull(replacement), body, replaced);
        builder.SetInsertPoint(replaced);
        CallInst* call = Call(builder, function, slot, replacement);
        if (function.getReturnType()->isVoidTy())
            builder.CreateRetVoid();
        else
            builder.CreateRet(call);
        MoveVariables(*body, *ask);
    }

    /// Places for local variables must stay in the first block.
    static void MoveVariables(BasicBlock& from, BasicBlock& to) {
        std::vector<AllocaInst*> variables;
        for (Instruction& instruction : from)
            if (auto* variable = dyn_cast<AllocaInst>(&instruction))
                if (variable->isStaticAlloca() || isa<ConstantInt>(variable->getArraySize()))
                    variables.push_back(variable);
        for (AllocaInst* variable : variables) variable->moveBefore(&*to.getFirstInsertionPt());
    }

    void CallAtEnd(Function& function) {
        GlobalVariable* slot = AddSlot(function);
        std::vector<ReturnInst*> ends;
        for (BasicBlock& block : function)
            if (auto* end = dyn_cast<ReturnInst>(block.getTerminator())) ends.push_back(end);
        for (ReturnInst* end : ends) {
            BasicBlock* before = end->getParent();
            BasicBlock* last = before->splitBasicBlock(end, "end");
            BasicBlock* replaced = BasicBlock::Create(function.getContext(), "replaced", &function, last);
            before->getTerminator()->eraseFromParent();
            IRBuilder<> builder(before);
            Locate(builder, function);
            Value* replacement = builder.CreateLoad(_pointer, slot);
            builder.CreateCondBr(builder.CreateIsNull(replacement), last, replaced);
            builder.SetInsertPoint(replaced);
            Call(builder, function, slot, replacement);
            builder.CreateBr(last);
        }
    }

    /// Calls in functions with debug information must have a place in the source.
    static void Locate(IRBuilder<>& builder, Function& function) {
        if (DISubprogram* where = function.getSubprogram())
            builder.SetCurrentDebugLocation(
                DILocation::get(function.getContext(), where->getLine(), 0, where));
    }

    PointerType* _pointer = nullptr;
    StructType* _slot = nullptr;
    Constant* _current = nullptr;
};

}  // namespace

extern "C" LLVM_ATTRIBUTE_WEAK PassPluginLibraryInfo llvmGetPassPluginInfo() {
    return {LLVM_PLUGIN_API_VERSION, "patch", "1", [](PassBuilder& builder) {
                builder.registerPipelineStartEPCallback(
                    [](ModulePassManager& passes, OptimizationLevel) { passes.addPass(PatchPass()); });
            }};
}
