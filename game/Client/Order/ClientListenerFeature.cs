namespace Wrenfield.Dunmarrow.Diorama.Listeners;

[Children(
    typeof(ListenerFeature),
    typeof(DioramaListenerFeature),
    typeof(CustomEventListenerFeature),
    typeof(CustomTargetListenerFeature),
    typeof(CustomGroupEventListenerFeature)
)]
public sealed partial class ClientListenerFeature : Feature;

[Children(
    typeof(EventListenerFeature),
    typeof(StateListenerFeature),
    typeof(AnyStateListenerFeature),
    typeof(TargetListenerFeature),
    typeof(GroupEventListenerFeature),
    typeof(SingleGroupEventListenerFeature)
)]
public sealed partial class ListenerFeature : Feature;

[Children(
    typeof(DioramaEventListenerFeature),
    typeof(DioramaStateListenerFeature),
    typeof(DioramaAnyStateListenerFeature),
    typeof(DioramaTargetListenerFeature),
    typeof(DioramaGroupEventListenerFeature),
    typeof(DioramaSingleGroupEventListenerFeature)
)]
public sealed partial class DioramaListenerFeature : Feature;

/// <summary>Builds the listeners alone, for driving views without the rest of the client.</summary>
[Compose(typeof(ClientListenerFeature), typeof(ClientServices))]
public static partial class ClientListenerFactory;
