namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class LeaderboardFeature : Feature;
