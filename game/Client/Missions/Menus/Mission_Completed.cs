namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The frame of <see cref="MissionCompletedUIBehaviour"/>. It closes when the player has taken the loot.</summary>
public sealed class Mission_Completed : TitledMenu<Mission_CompletedArgs>;
