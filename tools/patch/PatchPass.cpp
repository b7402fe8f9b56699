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
#include <llvm/Transforms/Utils/Local.h>

#include <string>
#include <vector>

using namespace llvm;

namespace {

struct Method {
    Function* function;
    std::string slot;
    bool isConstructor;
};

std::string Take(char* text) {
    const std::string taken = text ? text : "";
    std::free(text);
    return taken;
}

/// The outermost namespace or class of a member. The standard library's is abbreviated and counts as none.
StringRef OutermostName(StringRef mangled) {
    if (!mangled.consume_front("_ZN")) return {};
    mangled = mangled.ltrim("rVKRO");
    size_t length = 0;
    return mangled.consumeInteger(10, length) ? StringRef() : mangled.take_front(length);
}

/// Members of the game's classes, but no templates, operators, destructors and none that promise never to
/// throw: a script may.
bool IsReplaceable(const Function& function, const ItaniumPartialDemangler& name) {
    const StringRef outermost = OutermostName(function.getName());
    if (outermost.empty() || outermost == "engine" || outermost == "testing" || outermost == "__gnu_cxx")
        return false;
    const std::string own = Take(name.getFunctionBaseName(nullptr, nullptr));
    const bool isTemplate = StringRef(Take(name.getFunctionName(nullptr, nullptr))).ends_with(">");
    return !own.empty() && own[0] != '~' && own.rfind("operator", 0) != 0 && !isTemplate &&
           !function.doesNotThrow() && !function.isVarArg() && !function.hasLocalLinkage();
}

/// A constructor comes as one for whole objects, C1, and one for parts of derived ones, C2. They share the
/// latter's slot.
std::string NameForBases(const std::string& constructor) {
    for (size_t at = constructor.find("C1E"); at != std::string::npos; at = constructor.find("C1E", at + 1)) {
        std::string name = constructor;
        name[at + 1] = '2';
        if (demangle(name) == demangle(constructor)) return name;
    }
    return constructor;
}

bool Calls(const Function& function, StringRef name) {
    for (const BasicBlock& block : function)
        for (const Instruction& instruction : block)
            if (const auto* call = dyn_cast<CallBase>(&instruction))
                if (call->getCalledFunction() && call->getCalledFunction()->getName() == name) return true;
    return false;
}

std::vector<Method> FindMethods(Module& module) {
    std::vector<Method> methods;
    for (Function& function : module) {
        const std::string name = function.getName().str();
        ItaniumPartialDemangler parts;
        if (function.isDeclaration() || function.hasAvailableExternallyLinkage() ||
            parts.partialDemangle(name.c_str()) || !parts.isFunction() || !IsReplaceable(function, parts))
            continue;
        const std::string slot = parts.isCtorOrDtor() ? NameForBases(name) : name;
        if (slot == name || !Calls(function, slot))
            methods.push_back({&function, slot, parts.isCtorOrDtor()});
    }
    return methods;
}

/// Those that MayThrow.cpp put into every method.
void RemoveMarkers(Module& module) {
    Function* marker = module.getFunction("_Z14methodMayThrowv");
    if (!marker) return;
    while (!marker->use_empty()) {
        auto* call = cast<Instruction>(marker->user_back());
        if (auto* invoke = dyn_cast<InvokeInst>(call)) call = changeToCall(invoke);
        call->eraseFromParent();
    }
    marker->eraseFromParent();
}

class PatchPass : public PassInfoMixin<PatchPass> {
public:
    static bool isRequired() { return true; }

    PreservedAnalyses run(Module& module, ModuleAnalysisManager&) {
        RemoveMarkers(module);
        const std::vector<Method> methods = FindMethods(module);
        if (methods.empty()) return PreservedAnalyses::none();
        _pointer = PointerType::getUnqual(module.getContext());
        _slot = StructType::get(module.getContext(), {_pointer, _pointer});
        _current = module.getOrInsertGlobal("currentPatchSlot", _pointer);
        cast<GlobalVariable>(_current)->setThreadLocal(true);
        for (const Method& method : methods)
            if (method.isConstructor)
                CallAtEnd(*method.function, SlotNamed(method.slot, module));
            else
                CallInstead(*method.function, SlotNamed(method.slot, module));
        return PreservedAnalyses::none();
    }

private:
    GlobalVariable* SlotNamed(const std::string& method, Module& module) {
        const std::string name = "__patch_" + method;
        GlobalVariable* known = module.getGlobalVariable(name);
        if (known && !known->isDeclaration()) return known;
        auto* slot = new GlobalVariable(module, _slot, false, GlobalValue::LinkOnceODRLinkage,
                                        ConstantAggregateZero::get(_slot), name);
        if (known) {
            known->replaceAllUsesWith(slot);
            slot->takeName(known);
            known->eraseFromParent();
        }
        const bool isForSharedLibrary =
            module.getPICLevel() != PICLevel::NotPIC && module.getPIELevel() == PIELevel::Default;
        slot->setDSOLocal(!isForSharedLibrary);  // there others may find it too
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

    void CallInstead(Function& function, GlobalVariable* slot) {
        BasicBlock* body = &function.getEntryBlock();
        LLVMContext& context = function.getContext();
        BasicBlock* ask = BasicBlock::Create(context, "ask", &function, body);
        BasicBlock* replaced = BasicBlock::Create(context, "replaced", &function, body);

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

    void CallAtEnd(Function& function, GlobalVariable* slot) {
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
