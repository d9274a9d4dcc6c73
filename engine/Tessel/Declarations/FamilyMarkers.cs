namespace Tessel;

// Each marker asks the generator for one family of types around a component or record.

/// <summary>Listeners for one entity's component, told at the end of the frame.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GenerateStateListenerAttribute : Attribute;

/// <summary>Listeners for the component on any entity, told at the end of the frame.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GenerateAnyStateListenerAttribute : Attribute;

/// <summary>Listeners for the set of all holders, told at the end of the frame.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GenerateEventListenerAttribute : Attribute;

/// <summary>Listeners for each addition and removal on any entity, told inside the change.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GenerateGroupEventListenerAttribute : Attribute;

/// <summary>Listeners for each addition and removal on one entity, told inside the change.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GenerateSingleGroupEventListenerAttribute : Attribute;

/// <summary>Listeners of the entity that this field names, told inside the change.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GenerateTargetListenerAttribute : Attribute;

public enum ListenerKind
{
    State,
    AnyState,
    Event,
    GroupEvent,
    SingleGroupEvent,
    Target,
}

/// <summary>Whether a listener order is that of this project's contexts, or of those that it refers to.</summary>
public enum ListenedContexts
{
    Own,
    Imported,
}

/// <summary>
/// The feature runs all listener families of this kind: first those named as <c>Context.Component</c>, one a line, then
/// the others, sorted by name.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ListenerOrderAttribute(ListenerKind kind, ListenedContexts contexts, string names) : Attribute;

/// <summary>The component's value is computed from a base value and modifiers.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GenerateStatAttribute : Attribute;

/// <summary>An entity with this component keeps a stat modifier alive.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StatModifierEffectAttribute : Attribute;

/// <summary>The record arrives in a map of the replies' community data, under a key of this type.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GenerateCommunityDataAttribute(Type keyType) : Attribute;

/// <summary>A view class with one fan-out for each member, down to this depth.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ViewAttribute(int depth, bool generateComponentExists, params string[] notViewed) : Attribute;

/// <summary>The component holds the arguments of an open menu.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SimpleMenuAttribute : Attribute;

[Flags]
public enum SimpleMessageOptions
{
    None = 0,
    CanFail = 1,
    IsDurable = 2,
    RequireResponse = 4,

    /// <summary>
    /// The client has already applied what the message asks for. A refusal is shown, and the account loaded afresh.
    /// </summary>
    ReloadsOnFailure = 8,

    /// <summary>The same for a message that pays to have something done at once, as its field <c>isRush…</c> says.</summary>
    ReloadsOnFailedRush = 16,
    All = CanFail | IsDurable | RequireResponse,
}

/// <summary>The record holds the parameters of a request to the server.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SimpleMessageAttribute(SimpleMessageOptions messageOptions) : Attribute;

/// <summary>The action becomes a request to the server, after its filter if it has one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SimpleMessageActionAttribute(bool generateFilter) : Attribute;

/// <summary>The action becomes a command, after its filter if it has one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SimpleCommandActionAttribute(bool generateFilter) : Attribute;

/// <summary>A button class that starts the action and reports how it ended.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ActionButtonAttribute : Attribute;

/// <summary>The event message is passed on as these commands or updates, with the same fields.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PassesToAttribute(params Type[] components) : Attribute;
