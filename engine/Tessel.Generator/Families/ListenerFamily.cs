namespace Tessel.Generator;

/// <summary>A component's listeners of one kind: <c>State</c>, <c>AnyState</c>, <c>Event</c> and so on.</summary>
sealed record ListenerModel(ComponentModel Component, string Kind)
{
    static readonly string[] Kinds = ["State", "AnyState", "Event", "GroupEvent", "SingleGroupEvent", "Target"];

    /// <summary>The kind as it stands in names, where a unique component has variants of its own.</summary>
    public string Variant =>
        Kind switch
        {
            "State" when Component.IsOwn => "ContextState",
            "State" when Component.IsPlaced => "UniqueState",
            "AnyState" when Component.IsOwn => "UniqueAnyState",
            _ => Kind,
        };

    public string Name => $"{Component.Name}{Variant}Listener";
    public string Interface => $"I{Name}";
    public string Family => Kind == "Event" ? $"{Name}System" : $"{Name}Systems";
    public bool IsDeferred => Kind is "State" or "AnyState";
    public string Notifier => IsDeferred ? $"Notify{Name}OnChangeSystem" : $"{Name}System";
    public string Replay => IsDeferred ? $"Call{Name}InitializeSystem" : $"Notify{Name}System";
    public Member? Target => Component.Fields.FirstOrDefault(member => member.Has("GenerateTargetListener"));

    public static IEnumerable<ListenerModel> In(ContextModel context) =>
        from component in context.Components
        from kind in Kinds
        let listener = new ListenerModel(component, kind)
        where kind == "Target" ? listener.Target is not null : component.Has($"Generate{kind}Listener")
        select listener;

    public static string NamespaceOf(ContextModel context) => $"{context.Project.Namespace}.Listener.{context.Name}";
}

/// <summary>For each listener its interface, the systems that tell it, and its four methods on the handle.</summary>
static class ListenerFamily
{
    public static Output? Write(ContextModel context)
    {
        var listeners = ListenerModel.In(context).ToList();
        if (!context.Project.HasListeners || listeners.Count == 0)
            return null;

        var code = new CodeWriter(context.Usings).Namespace(ListenerModel.NamespaceOf(context));
        foreach (var listener in listeners)
        {
            if (listener.Kind != "Event")
                WriteFamily(code, context, listener);

            if (listener.IsDeferred)
                WriteState(code, context, listener);
            else if (listener.Kind == "Event")
                WriteEvent(code, context, listener);
            else
                WriteImmediate(code, context, listener);
        }

        using (code.Open("public static class ListenerHandleExtensions"))
        {
            foreach (var listener in listeners)
                WriteRegistration(code, context, listener);
        }
        return code.Finish($"{context.Name}Listeners");
    }

    /// <summary>
    /// Returns the type of the id for which the listener is registered; null if it hears of all entities.
    /// </summary>
    static string? KeyOf(ContextModel context, ListenerModel listener) =>
        listener.Variant switch
        {
            "State" or "SingleGroupEvent" => context.EntityId,
            "Target" => listener.Target!.Type,
            _ => null,
        };

    static string InterfaceHead(ContextModel context, ListenerModel listener) =>
        $"public interface {listener.Interface} : {(KeyOf(context, listener) is null ? "IListener" : "IIdListener")}";

    static string NotifierHead(ContextModel context, ListenerModel listener, string baseClass, string? idType) =>
        $"public sealed class {listener.Notifier}({context.Context} context, IListenerProvider listenerProvider)\n"
        + $"    : {baseClass}<{List(context.Entity, idType, listener.Interface)}>(context, listenerProvider, {context.Matcher}.{listener.Component.Name})";

    static string List(params string?[] items) => string.Join(", ", items.Where(item => !string.IsNullOrEmpty(item)));

    static void WriteFamily(CodeWriter code, ContextModel context, ListenerModel listener) =>
        code.Write(
            $"""
            public sealed class {listener.Family}({context.Context} context, IListenerProvider listenerProvider)
                : {(
                listener.IsDeferred ? "Deferred" : "Immediate"
            )}ListenerSystems(new {listener.Replay}(new(context, listenerProvider)));
            public sealed class {listener.Replay}({listener.Notifier} notifier) : ListenerReplaySystem(notifier);
            """
        );

    static void WriteState(CodeWriter code, ContextModel context, ListenerModel listener)
    {
        var (component, x) = (listener.Component, listener.Component.Name);
        var changeNamesEntity = listener.Variant is not ("State" or "ContextState");
        var (changedId, changedBy) = changeNamesEntity ? ($"{context.EntityId} entityId", "entity.id") : ("", "");
        var (removedId, removedBy) = listener.Kind == "AnyState" ? (changedId, changedBy) : ("", "");
        var callbacks = component.IsFlag
            ? $"void Is{x}Changed({List(changedId, "bool newValue")});"
            : $"void {x}Changed({List(changedId, component.Parameters)}); void {x}Removed({removedId});";
        var tell = component.IsFlag
            ? $"listener.Is{x}Changed({List(changedBy, $"entity.{component.FlagName}")});"
            : $"if (entity.Has{x}) listener.{x}Changed({List(changedBy, component.ValuesOf($"entity.{x}"))}); else listener.{x}Removed({removedBy});";
        var baseClass = listener.Variant switch
        {
            "State" => "StateNotifier",
            "ContextState" or "UniqueState" => "UniqueStateNotifier",
            _ => "AnyStateNotifier",
        };
        code.Write(
            $$"""
            {{InterfaceHead(context, listener)}} { {{callbacks}} }
            {{NotifierHead(context, listener, baseClass, KeyOf(context, listener))}}
            {
                protected override void Tell({{listener.Interface}} listener, {{context.Entity}} entity) { {{tell}} }
            }

            """
        );
    }

    static void WriteEvent(CodeWriter code, ContextModel context, ListenerModel listener)
    {
        var (callback, ids) = ($"{listener.Component.Name}AddedOrRemoved", $"ICollection<{context.EntityId}>");
        code.Write(
            $$"""
            {{InterfaceHead(context, listener)}} { void {{callback}}({{ids}} entityIds); }
            {{NotifierHead(context, listener, "EventListenerSystem", context.EntityId)}}
            {
                protected override void Tell({{listener.Interface}} listener, {{ids}} ids) => listener.{{callback}}(ids);
            }

            """
        );
    }

    static void WriteImmediate(CodeWriter code, ContextModel context, ListenerModel listener)
    {
        var (component, x, entity) = (listener.Component, listener.Component.Name, context.Entity);
        var namesEntity = listener.Kind != "SingleGroupEvent";
        var parameters = List(
            namesEntity ? $"{context.EntityId} entityId" : "",
            component.IsFlag ? "" : $"{component.Class} component"
        );
        var arguments = List(namesEntity ? "entity.id" : "", component.IsFlag ? "" : $"({component.Class})component");
        code.Write(
            $"{InterfaceHead(context, listener)} {{ void {x}Added({parameters}); void {x}Removed({parameters}); }}"
        );

        using var family = code.Open(
            NotifierHead(context, listener, $"{listener.Kind}Notifier", KeyOf(context, listener))
        );
        foreach (var change in new[] { "Added", "Removed" })
            code.Write(
                $"protected override void {change}({listener.Interface} listener, {entity} entity, IComponent component) => listener.{x}{change}({arguments});"
            );
        if (listener is not { Kind: "Target", Target: { } target })
            return;

        var sources = component.Indices.FirstOrDefault(index => index.Key == target)?.Kind switch
        {
            IndexKind.Primary => $"context.TryGetEntityWith{x}(target) is {{ }} source ? [source] : []",
            IndexKind.Multi => $"context.GetEntitiesWith{x}(target)",
            _ => $"System.Linq.Enumerable.Where(Group, source => source.{x}.{target.Name} == target)",
        };
        code.Write(
            $"protected override {target.Type}? TargetOf({entity} entity, IComponent component) => (({component.Class})component).{target.Name};"
        );
        code.Write($"protected override IEnumerable<{entity}> SourcesOf({target.Type} target) => {sources};");
    }

    static void WriteRegistration(CodeWriter code, ContextModel context, ListenerModel listener)
    {
        var (name, type, key) = (listener.Name, $"typeof({listener.Interface})", KeyOf(context, listener));
        var parameters = List(
            "this IListenerHandle handle",
            key is null ? "" : $"{key} entityId",
            $"{listener.Interface} listener"
        );
        var arguments = List(key is null ? "" : "entityId", type, "listener");
        var remove = listener.Kind is "AnyState" or "Event" or "GroupEvent" ? "RemoveListener" : "TryRemoveListener";
        code.Write(
            $"""
            public static void Add{name}({parameters}) => handle.AddListener({arguments});
            public static void Replace{name}({parameters}) => handle.ReplaceListener({arguments});
            public static void Remove{name}(this IListenerHandle handle) => handle.{remove}({type});
            public static void TryRemove{name}(this IListenerHandle handle) => handle.TryRemoveListener({type});
            """
        );
    }
}
