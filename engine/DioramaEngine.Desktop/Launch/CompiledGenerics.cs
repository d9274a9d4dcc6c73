using System.Collections.Concurrent;
using System.Diagnostics.Tracing;
using System.Reflection;
using System.Reflection.Emit;

namespace DioramaEngine.Desktop;

/// <summary>
/// Notes the generic methods that the runtime compiles, and writes them into a profile by which a release is compiled.
/// The release's compiler finds by itself the generic code that other code names, but not the thousands of methods that
/// reflection makes, most of them to read and write JSON.
/// </summary>
sealed class CompiledGenerics : EventListener
{
    const EventKeywords Compiler = (EventKeywords)0x10;
    const uint MadeAtRunTime = 1;

    // The type's name by the method's handle.
    readonly ConcurrentDictionary<nint, string> methods = [];

    /// <summary>Writes the profile. It is a library whose code names the methods.</summary>
    public void Write(string file)
    {
        var library = new PersistedAssemblyBuilder(new("Generics"), typeof(object).Assembly);
        var module = library.DefineDynamicModule("Generics");
        var list = DefineFunction("List");
        var code = list.GetILGenerator();
        foreach (var method in FindMethods())
            AddName(
                code,
                method is MethodInfo info
                    ? module.GetMethodMetadataToken(info)
                    : module.GetMethodMetadataToken((ConstructorInfo)method)
            );
        code.Emit(OpCodes.Ret);

        // The compiler begins here. It reads a list if the release has the assembly that is named before it.
        var start = DefineFunction("AssemblyDictionary").GetILGenerator();
        start.Emit(OpCodes.Ldstr, typeof(object).Assembly.GetName().Name!);
        AddName(start, module.GetMethodMetadataToken(list));
        start.Emit(OpCodes.Ret);
        module.CreateGlobalFunctions();
        library.Save(file);

        MethodBuilder DefineFunction(string name) =>
            module.DefineGlobalMethod(name, MethodAttributes.Public | MethodAttributes.Static, typeof(void), null);

        static void AddName(ILGenerator code, int token)
        {
            code.Emit(OpCodes.Ldtoken, token);
            code.Emit(OpCodes.Pop);
        }
    }

    protected override void OnEventSourceCreated(EventSource eventSource)
    {
        if (eventSource.Name == "Microsoft-Windows-DotNETRuntime")
            EnableEvents(eventSource, EventLevel.Verbose, Compiler);
    }

    protected override void OnEventWritten(EventWrittenEventArgs eventData)
    {
        if (
            eventData is not { EventName: { } name, Payload: { } values }
            || !name.StartsWith("MethodLoadVerbose", StringComparison.Ordinal)
        )
            return;
        if (((uint)values[5]! & MadeAtRunTime) == 0)
            methods[(nint)(ulong)values[0]!] = (string)values[6]!;
    }

    IEnumerable<MethodBase> FindMethods()
    {
        var typesByName = AppDomain
            .CurrentDomain.GetAssemblies()
            .Where(assembly => !assembly.IsDynamic)
            .SelectMany(assembly => assembly.GetTypes())
            .ToLookup(type => type.FullName);
        return methods
            .Select(entry => Find(entry.Key, entry.Value))
            .OfType<MethodBase>()
            .Where(method => method.IsGenericMethod || method.DeclaringType is { IsGenericType: true });

        MethodBase? Find(nint handle, string typeName)
        {
            try
            {
                return Type.GetType(typeName, null, (_, name, _) => typesByName[name].FirstOrDefault()) is { } type
                    ? MethodBase.GetMethodFromHandle(RuntimeMethodHandle.FromIntPtr(handle), type.TypeHandle)
                    : null;
            }
            catch (ArgumentException)
            {
                // Two assemblies have a type of this name, and it was the other's.
                return null;
            }
        }
    }
}
