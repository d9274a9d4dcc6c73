namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class ClaimPlayerDisplayNameActionFeature : Feature;

[Children(
    """
        ManageFacebookConnectionFeature
        AppleSignInActionFeature
        ManageSocialConnectionFeature
        ManageDeviceConnectionFeature
        """
)]
public sealed partial class SocialConnectActionFeature : Feature;

public sealed partial class ManageFacebookConnectionFeature : Feature;

public sealed partial class AppleSignInActionFeature : Feature;

public sealed partial class ManageSocialConnectionFeature : Feature;

public sealed partial class ManageDeviceConnectionFeature : Feature;

public sealed partial class LeaderboardFeature : Feature;

public sealed partial class PlayerPortraitActionFeature : Feature;

public sealed partial class PlayerProfileActionFeature : Feature;

public sealed partial class MailFeature : Feature;
