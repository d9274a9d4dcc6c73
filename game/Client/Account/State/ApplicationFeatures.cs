namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        FacebookConnectFeature
        SocialConnectSettingsFeature
        """
)]
public sealed partial class SocialConnectUIFeature : Feature;

public sealed partial class FacebookConnectFeature : Feature;

public sealed partial class SocialConnectSettingsFeature : Feature;
