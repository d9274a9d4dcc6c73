namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class LocalNotificationsFeature : Feature;

public sealed partial class TrackingActionFeature : Feature;

public sealed partial class LocalizationFeature : Feature;

public sealed partial class FpsActionFeature : Feature;
