namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class SettingsFeature : Feature;

public sealed partial class AudioFeature : Feature;

[Children(
    """
        FacebookConnectFeature
        SocialConnectSettingsFeature
        """
)]
public sealed partial class SocialConnectUIFeature : Feature;

public sealed partial class FacebookConnectFeature : Feature;

public sealed partial class SocialConnectSettingsFeature : Feature;

public sealed partial class MaintenanceFeature : Feature;

public sealed partial class ReauthenticationFeature : Feature;

public sealed partial class CameraUIFeature : Feature;

public sealed partial class SimulationTimeModifierUIFeature : Feature;
