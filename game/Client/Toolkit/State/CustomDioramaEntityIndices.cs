/*
 * Supplies names such as those under which UIContext.AddCustomIndices registers its indices. The
 * value of a constant is its own identifier, so no two can clash, and renaming one changes the key
 * too.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The names under which the client's contexts keep the indices that no marker describes.</summary>
public static class CustomDioramaEntityIndices
{
    public const string CustomFSMUpdateEvent = nameof(CustomFSMUpdateEvent);
    public const string CustomMapLeaderboardEntry = nameof(CustomMapLeaderboardEntry);
    public const string CustomFixedCountScrollSnapIndex = nameof(CustomFixedCountScrollSnapIndex);
    /// <summary>
    /// This and the next name belong to indices over one and the same group, keyed by From and by
    /// To.
    /// </summary>
    public const string UITutorialDragHandTargetFrom = nameof(UITutorialDragHandTargetFrom);
    public const string UITutorialDragHandTargetTo = nameof(UITutorialDragHandTargetTo);
    public const string CollectedBuilding = nameof(CollectedBuilding);
    public const string UIStateTransitionTo = nameof(UIStateTransitionTo);
    public const string UIStateTransitionFrom = nameof(UIStateTransitionFrom);
    public const string UIStateGroupQuery = nameof(UIStateGroupQuery);
    public const string CustomUIStateActiveQuery = nameof(CustomUIStateActiveQuery);
}
