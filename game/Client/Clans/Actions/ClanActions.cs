namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class ClanChatSpamFilterFeature : Feature;

public sealed partial class ClanActionFeature : Feature;

[Children(
    """
        ConfirmRushClanProjectBuildPhaseFeature
        """
)]
public sealed partial class ClanProjectActionFeature : Feature;

public sealed partial class ConfirmRushClanProjectBuildPhaseFeature : Feature;
