namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class LeaderboardFeature : Feature;

public sealed partial class MailFeature : Feature;
