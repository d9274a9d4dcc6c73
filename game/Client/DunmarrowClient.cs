namespace Wrenfield.Dunmarrow.Diorama;

[Children(
    """
        InputFeatures
        ActionFeatures
        ButtonFeatures
        PlayerSettingFeatures
        UIFeatures
        UIStateFeatures
        IAPFeatures
        EventMessageFeature
        MessageFeature
        ClientListenerFeature
        """
)]
public sealed partial class DunmarrowClient : Feature;

[Compose(typeof(DunmarrowClient), typeof(ClientServices))]
public static partial class DunmarrowClientFactory;
