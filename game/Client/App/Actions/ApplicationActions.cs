namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class TrackingActionFeature : Feature;
