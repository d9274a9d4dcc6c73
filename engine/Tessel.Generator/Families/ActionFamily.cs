/*
 * Writes the repeated code around actions, all into one output. Write handles only the project's
 * own Action context and goes through its components by marker: ActionButton gives a button class,
 * SimpleCommandAction a system that adds a command, and SimpleMessageAction a system that creates
 * a message. Names in the written code are put together from the action's name, so the commands,
 * messages and filter methods that they refer to must follow the same pattern.
 */
namespace Tessel.Generator;

/// <summary>For each simple action the systems that make its command and its request, and the button that starts it.</summary>
static class ActionFamily
{
    /// <summary>
    /// The written code calls this class by name. It needs a Can method for each button, and a
    /// Filter method for each system whose marker asks for one; without them the output doesn't
    /// compile.
    /// </summary>
    const string Filters = "ActionFilterImplementations";

    public static Output? Write(ContextModel context)
    {
        if (context is not { Name: "Action", IsImported: false })
            return null;

        var code = CodeWriter.For(context);
        foreach (var action in context.Marked("ActionButton"))
            WriteButton(code, action);

        // Buttons are written before this switch, so they stay in the namespace that the writer
        // started with, and only the systems go into Actions.
        code.Namespace($"{context.Namespace}.Actions");
        foreach (var action in context.Marked("SimpleCommandAction"))
            WriteCommandSystem(code, action);
        foreach (var action in context.Marked("SimpleMessageAction"))
            WriteMessageSystem(code, action);
        return code.Finish("SimpleActions");
    }

    static void WriteButton(CodeWriter code, ComponentModel action)
    {
        // JoinClanMessageAction with a field clanId gives the class JoinClanButton with
        // CanJoinClanViews, JoinClan() and Refresh(clanId), and a click adds the action with
        // AddJoinClanMessageAction(clanId).
        var stem = Stem(action);
        var values = action.Fields.Commas(field => field.Name);
        using var type = code.Open($"public sealed class {stem}Button : ActionButtonBase");
        foreach (var field in action.Fields)
            code.Write($"{field.Type} {field.Name} = default!;");
        code.Write($"public BoolViews Can{stem}Views => EnabledViews;");
        code.Write($"public void {stem}() => Click();");
        code.Write(
            $"protected override void AddAction(ActionEntity entity) => entity.{Add(action, action.Name, values)};"
        );

        // The written fields hold default values until Refresh is called, so that must happen
        // before a click for the action to carry real ones.
        using var refresh = code.Open(
            $"public void Refresh({action.Fields.Commas(field => $"{field.Type} {field.Name}")})"
        );
        // A flag has no values, so the comma before the out argument goes with them.
        code.Write($"EnabledViews.Value = {Filters}.Can{stem}({(action.IsFlag ? "" : $"{values}, ")}out _);");
        // Parameter and field have the same name, so the field needs this in front.
        foreach (var field in action.Fields)
            code.Write($"this.{field.Name} = {field.Name};");
    }

    static void WriteCommandSystem(CodeWriter code, ComponentModel action)
    {
        // StartNightAction gives CreateStartNightCommandOnStartNightActionSystem, which adds a
        // StartNightCommand. That component must accept the action's values.
        var command = $"{Stem(action)}Command";
        var name = $"Create{command}On{action.Name}System";
        var parameters = code.FamilyMember(
            "SimpleCommandActionsFeature",
            name,
            new("ActionContext", "actions"),
            new("CommandContext", "commands")
        );
        // This text uses the parameters by name, so actions and commands must be spelled as they
        // are above.
        var arguments = $"actions, ActionMatcher.{action.Name}, commands, {Filter(action, "SimpleCommandAction")}";
        var addition = Add(action, command, action.ValuesOf($"action.{action.Name}"));
        // With two dollar signs only double braces are filled in; single ones are braces of the
        // written code.
        code.Write(
            $$"""
            sealed class {{name}}({{parameters}}) : CommandActionSystem({{arguments}})
            {
                protected override void AddCommand(CommandEntity command, ActionEntity action) => command.{{addition}};
            }

            """
        );
    }

    static void WriteMessageSystem(CodeWriter code, ComponentModel action)
    {
        // Only Action is cut off here, not Message as in Stem, because the message class keeps
        // that word: JoinClanMessageAction creates a JoinClanMessage.
        var message = Names.WithoutSuffix(action.Name, "Action");
        var name = $"Create{message}On{action.Name}System";
        var parameters = code.FamilyMember(
            "SimpleMessageActionsFeature",
            name,
            new("ActionContext", "actions"),
            new("MessageContext", "messages"),
            new("IClient", "client"),
            new("IActionErrorHandler", "errors")
        );
        var arguments =
            $"actions, ActionMatcher.{action.Name}, messages, errors, {Filter(action, "SimpleMessageAction")}";
        // The client comes first in the message's constructor. A flag adds nothing after it, so no
        // comma may follow.
        var values = action.IsFlag ? "client" : $"client, {action.ValuesOf($"action.{action.Name}")}";
        code.Write(
            $$"""
            sealed class {{name}}({{parameters}}) : MessageActionSystem({{arguments}})
            {
                protected override IMessage CreateMessage(ActionEntity action) => new {{message}}({{values}});
            }

            """
        );
    }

    /// <summary><c>JoinClan</c> of <c>JoinClanMessageAction</c>, <c>StartNight</c> of <c>StartNightAction</c>.</summary>
    static string Stem(ComponentModel action) =>
        Names.WithoutSuffix(Names.WithoutSuffix(action.Name, "Action"), "Message");

    /// <summary>
    /// The action must carry the marker, which holds for those that Marked returned for it. Unless
    /// the first argument is true, the written call passes null as its filter.
    /// </summary>
    static string Filter(ComponentModel action, string marker) =>
        action.Find(marker)!.Arguments[0] == "true" ? $"{Filters}.Filter{action.Name}" : "null";

    /// <summary>
    /// The result follows a dot in the written code. A flag is set through its property, as in
    /// IsStartNightCommand = true, and other components are added with their values.
    /// </summary>
    static string Add(ComponentModel action, string component, string values) =>
        action.IsFlag ? $"Is{component} = true" : $"Add{component}({values})";
}
