using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tamberlow.Core;

/// <summary>
/// Compiles generic code for the types with which methods use it. The runtime would else do so at the first call, one by one:
/// for a page with a sorted list that is a hundred times.
/// </summary>
public sealed class GenericCode
{
    const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>Generic code calls other such code, the farther the rarer.</summary>
    const int Depth = 4;

    static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>How deep each method was found: from nearer by, more of what it calls is prepared.</summary>
    readonly Dictionary<(Module, int, string), int> _known = [];
    readonly HashSet<Type> _types = [];
    readonly Questions _questions = new();

    /// <summary>Reads a method's code for what it calls.</summary>
    public void PrepareCallsOf(MethodBase method, int depth = 0)
    {
        if (depth == Depth || method.GetMethodBody()?.GetILAsByteArray() is not { } code)
            return;
        var ofType = method.DeclaringType is { IsGenericType: true } type ? type.GetGenericArguments() : null;
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (var at = 0; at < code.Length;)
        {
            var operation = Codes[code[at] == 0xFE ? BinaryPrimitives.ReadInt16BigEndian(code.AsSpan(at)) : code[at]];
            at += operation.Size;
            if (operation.OperandType == OperandType.InlineMethod && method.Module.ResolveMethod(BitConverter.ToInt32(code, at), ofType, ofMethod) is { } called)
                Prepare(called, isNew: operation == OpCodes.Newobj, depth + 1);
            else if (operation == OpCodes.Ldsfld && (ofType ?? ofMethod) is not null
                && method.Module.ResolveField(BitConverter.ToInt32(code, at), ofType, ofMethod) is { DeclaringType.TypeInitializer: { } start })
                Prepare(start, isNew: false, depth + 1);
            at += SizeOf(operation.OperandType, code, at);
        }
    }

    void Prepare(MethodBase method, bool isNew, int depth)
    {
        if (depth == 1)
            _questions.Ask(method);
        var type = method.DeclaringType;
        Type[] types = [.. type?.GetGenericArguments() ?? [], .. method.IsGenericMethod ? method.GetGenericArguments() : []];
        if ((types.Length == 0 && !HidesGenericCode(type)) || method.ContainsGenericParameters)
            return;
        ref var known = ref CollectionsMarshal.GetValueRefOrAddDefault(_known, (method.Module, method.MetadataToken, KeyOf(types)), out var isKnown);
        if (isKnown && known <= depth)
            return;
        known = depth;
        if (!method.IsAbstract && IsWritten(method))
        {
            Compile(method, types);
            if (type?.TypeInitializer is { } start)
                Prepare(start, isNew: false, depth);
            PrepareCallsOf(method, depth);
        }
        if (isNew)
            PrepareType(type!, depth);
        else if (AskRuntime(method, types) is { } unknown)
            PrepareType(unknown.GetType(), depth);
    }

    /// <summary>Only the runtime knows who compares and sorts values, and who walks through an array of them.</summary>
    static object? AskRuntime(MethodBase method, Type[] types) =>
        method.DeclaringType!.Assembly != typeof(object).Assembly ? null
        : method is MethodInfo { IsStatic: true, IsSpecialName: true, ReturnType.IsAbstract: true } ? method.Invoke(null, null)
        : method.DeclaringType is { IsInterface: true } type && type.GetGenericTypeDefinition() == typeof(IEnumerable<>) ? method.Invoke(Array.CreateInstance(types[0], 1), null)
        : null;

    /// <summary>What is called through a type's interfaces and its base.</summary>
    public void PrepareType(Type type, int depth = 0)
    {
        if (!_types.Add(type))
            return;
        for (var level = type; level is { IsGenericType: true }; level = level.BaseType)
            foreach (var own in level.GetMethods(All))
                if (own.IsVirtual && !own.IsGenericMethod)
                    Prepare(own, isNew: false, depth);
    }

    /// <summary>Whoever is called through an interface only has no address before the first call, and the runtime compiles nothing without.</summary>
    public static void Compile(MethodBase method, params Type[] types)
    {
        _ = method.MethodHandle.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method.MethodHandle, Array.ConvertAll(types, type => type.TypeHandle));
    }

    /// <summary>Whether there is code to compile. Wishes how to do so stand among the same flags.</summary>
    public static bool IsWritten(MethodBase method) =>
        (method.MethodImplementationFlags & (MethodImplAttributes.CodeTypeMask | MethodImplAttributes.InternalCall)) == MethodImplAttributes.IL;

    /// <summary>Every processor has its own way to reckon with vectors, and sums over numbers of a kind are made of sums over any.</summary>
    static bool HidesGenericCode(Type? type) => type?.Namespace == "System.Numerics" || type == typeof(Enumerable);

    /// <summary>All classes share the same code.</summary>
    static string KeyOf(Type[] types) => string.Join(',', types.Select(type => type.IsValueType ? type.TypeHandle.Value : 0));

    static int SizeOf(OperandType operand, byte[] code, int at) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
        _ => 4,
    };
}
