using System.Collections.Concurrent;
using System.Reflection;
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
    public static Task Start(IGame game)
    {
        Assembly[] code = [typeof(EngineHost).Assembly, typeof(CodeWarmUp).Assembly, .. game.Code];
        return Start(code.SelectMany(assembly => assembly.GetTypes()));
    }

    public static Task Start(IEnumerable<Type> types) =>
        Task.Factory.StartNew(
            () =>
            {
                ConcurrentDictionary<Type, bool> seen = [];
                Parallel.ForEach(
                    Partitioner.Create(types, EnumerablePartitionerOptions.NoBuffering),
                    new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 4) },
                    type => Prepare(type, seen)
                );
            },
            TaskCreationOptions.LongRunning
        );

    // A generic class has code only with its arguments, so those that others derive from or hold are followed.
    static void Prepare(Type type, ConcurrentDictionary<Type, bool> seen)
    {
        if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate)) || !seen.TryAdd(type, true))
            return;

        var arguments = Array.ConvertAll(type.GenericTypeArguments, argument => argument.TypeHandle);
        foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
        {
            if (method.IsGenericMethodDefinition || method.GetMethodBody() is null)
                continue;

            // The runtime passes over a virtual method whose entry nobody has asked for yet.
            _ = method.MethodHandle.GetFunctionPointer();
            RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
        }
        foreach (var used in type.GetFields(Declared).Select(field => field.FieldType).Append(type.BaseType))
        {
            if (used is { IsConstructedGenericType: true })
                Prepare(used, seen);
        }
    }
}
