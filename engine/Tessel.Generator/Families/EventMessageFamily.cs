namespace Tessel.Generator;

/// <summary>
/// For each event message that derives from a server record, the system that makes it from the record, and those
/// that pass it on to the simulation.
/// </summary>
static class EventMessageFamily
{
    public static Output? Write(Catalog catalog)
    {
        if (
            catalog.Contexts.FirstOrDefault(own => own is { Name: "EventMessage", IsImported: false }) is not { } events
        )
            return null;

        var code = new CodeWriter(events.Usings).Namespace($"{events.Namespace}.Messages");
        foreach (var message in events.Components.Where(DerivesFromRecord))
        {
            WriteRegistration(code, message);
            foreach (var target in message.Find("PassesTo")?.Arguments ?? default)
                WritePassing(code, message, Names.WithoutSuffix(target, "Component"));
        }
        return code.Finish("EventMessages");
    }

    // A generic base holds its record whole; the client registers those itself.
    static bool DerivesFromRecord(ComponentModel component) =>
        component.Base is { } record and not "IComponent" && !record.Contains('<');

    static void WriteRegistration(CodeWriter code, ComponentModel message)
    {
        var name = $"Register{message.Name}InitializeSystem";
        var parameters = code.FamilyMember(
            "RegisterEventMessagesFeature",
            name,
            new("EventMessageContext", "events"),
            new("IResponseProvider", "responses")
        );
        code.Write(
            $$"""
            public sealed class {{name}}({{parameters}}) : RegisterEventMessageSystem<{{message.Base}}>(responses)
            {
                protected override void HandleResponse({{message.Base}} reply) => events.CreateEntity().Add{{message.Name}}({{message.ValuesOf(
                "reply"
            )}});
            }

            """
        );
    }

    static void WritePassing(CodeWriter code, ComponentModel message, string target)
    {
        var name = $"Create{target}System";
        var kind = target.EndsWith("Command", StringComparison.Ordinal) ? "Command" : "Update";
        var parameters = code.FamilyMember(
            $"SimpleEventMessage{kind}Feature",
            name,
            new("EventMessageContext", "events"),
            new($"{kind}Context", "targets")
        );
        code.Write(
            $$"""
            public sealed class {{name}}({{parameters}}) : EventMessageSystem(events, EventMessageMatcher.{{message.Name}})
            {
                protected override void ExecuteOnEach(EventMessageEntity entity) => targets.CreateEntity().Add{{target}}({{message.ValuesOf(
                $"entity.{message.Name}"
            )}});
            }

            """
        );
    }
}
