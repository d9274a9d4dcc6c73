namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class TrophiesRatingFeature : Feature;

