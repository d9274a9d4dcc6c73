using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace DioramaEngine.Desktop;

/// <summary>
/// Compiles the program's methods ahead of their first call, on a quarter of the machine's cores. Left to that call, the
/// first shot or death of a night costs its frame ten milliseconds and more.
/// </summary>
public static class CodeWarmUp
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.Instance
        | BindingFlags.Static;

    /// <summary>Compiles all of the program.</summary>
    public static Task Start(IGame game) =>
        Task.Factory.StartNew(
            () =>
            {
                Assembly[] code = [typeof(EngineHost).Assembly, typeof(CodeWarmUp).Assembly, .. game.Code];
                var types = code.SelectMany(assembly => assembly.GetTypes());
                ConcurrentDictionary<nint, bool> seen = [];
                Parallel.ForEach(
                    Partitioner.Create(types, EnumerablePartitionerOptions.NoBuffering),
                    new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 4) },
                    type => Prepare(type, seen)
                );
            },
            TaskCreationOptions.LongRunning
        );

    static void Prepare(Type type, ConcurrentDictionary<nint, bool> seen)
    {
        if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate)))
            return;

        foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
            Prepare(method, seen);
        if (type.BaseType is { IsConstructedGenericType: true } general)
            Prepare(general, seen);
    }

    static void Prepare(MethodBase method, ConcurrentDictionary<nint, bool> seen)
    {
        if (method.ContainsGenericParameters || !seen.TryAdd(method.MethodHandle.Value, true))
            return;
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code)
            return;

        // The runtime passes over a virtual method whose entry nobody has asked for yet.
        _ = method.MethodHandle.GetFunctionPointer();
        var typeArguments = method.DeclaringType!.GenericTypeArguments;
        var arguments = method.IsGenericMethod ? method.GetGenericArguments() : [];
        RuntimeHelpers.PrepareMethod(
            method.MethodHandle,
            [.. typeArguments.Concat(arguments).Select(argument => argument.TypeHandle)]
        );

        // Generic code exists only with its arguments, and those stand where it is called.
        foreach (var token in CalledMethods.In(code))
        {
            var called = method.Module.ResolveMethod(token, typeArguments, arguments)!;
            var type = called.DeclaringType!;
            if (!called.IsGenericMethod && !type.IsConstructedGenericType)
                continue;

            Prepare(called, seen);
            if (called.IsConstructor && IsOfGame(type) && !type.IsSubclassOf(typeof(Delegate)))
                PrepareOverrides(type, seen);
        }
    }

    // Overrides in the platform's own classes are left out. There are so many that the warm-up would take twice as
    // long.
    static bool IsOfGame(Type type) => type.Namespace?.StartsWith("System", StringComparison.Ordinal) is not true;

    // Compiles the methods that a type overrides. Callers only name the base class or the interface, so they don't lead
    // here.
    static void PrepareOverrides(Type type, ConcurrentDictionary<nint, bool> seen)
    {
        foreach (var method in type.GetMethods(Declared))
        {
            if (method.IsVirtual)
                Prepare(method, seen);
        }
    }
}

/// <summary>Reads which methods a method's code calls.</summary>
static class CalledMethods
{
    const byte WideCode = 0xFE;

    static readonly Dictionary<int, OperandType> operands = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value & 0xFFFF, code => code.OperandType);

    /// <summary>Their tokens in the method's module.</summary>
    public static IEnumerable<int> In(byte[] code)
    {
        for (var at = 0; at < code.Length; )
        {
            var operand = operands[code[at] == WideCode ? WideCode << 8 | code[++at] : code[at]];
            at++;
            if (operand == OperandType.InlineMethod)
                yield return BitConverter.ToInt32(code, at);
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
