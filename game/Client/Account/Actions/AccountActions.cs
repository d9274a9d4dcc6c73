namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class ClaimPlayerDisplayNameActionFeature : Feature;

public sealed partial class LeaderboardFeature : Feature;

public sealed partial class PlayerPortraitActionFeature : Feature;

public sealed partial class PlayerProfileActionFeature : Feature;

public sealed partial class MailFeature : Feature;
