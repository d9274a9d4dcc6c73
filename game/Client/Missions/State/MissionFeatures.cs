namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class LimitedChallengesFeature : Feature;

public sealed partial class LimitedEventFeature : Feature;
