namespace Wrenfield.Dunmarrow.Diorama;

[Children(
    typeof(Inputs.InputFeatures),
    typeof(Actions.ActionFeatures),
    typeof(Guidance.ButtonFeatures),
    typeof(Settings.PlayerSettingFeatures),
    typeof(Interface.UIFeatures),
    typeof(Guidance.UIStateFeatures),
    typeof(Store.IAPFeatures),
    typeof(Messages.EventMessageFeature),
    typeof(Messages.MessageFeature),
    typeof(Listeners.ClientListenerFeature)
)]
public sealed partial class DunmarrowClient : Feature;

[Compose(typeof(DunmarrowClient), typeof(ClientServices))]
public static partial class DunmarrowClientFactory;
