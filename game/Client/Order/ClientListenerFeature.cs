namespace Wrenfield.Dunmarrow.Diorama.Listeners;

[Children(
    """
        ListenerFeature
        DioramaListenerFeature
        CustomEventListenerFeature
        CustomTargetListenerFeature
        CustomGroupEventListenerFeature
        """
)]
public sealed partial class ClientListenerFeature : Feature;

[Children(
    """
        EventListenerFeature
        StateListenerFeature
        AnyStateListenerFeature
        TargetListenerFeature
        GroupEventListenerFeature
        SingleGroupEventListenerFeature
        """
)]
public sealed partial class ListenerFeature : Feature;

[Children(
    """
        DioramaEventListenerFeature
        DioramaStateListenerFeature
        DioramaAnyStateListenerFeature
        DioramaTargetListenerFeature
        DioramaGroupEventListenerFeature
        DioramaSingleGroupEventListenerFeature
        """
)]
public sealed partial class DioramaListenerFeature : Feature;

/// <summary>Builds the listeners alone, for driving views without the rest of the client.</summary>
[Compose(typeof(ClientListenerFeature), typeof(ClientServices))]
public static partial class ClientListenerFactory;
