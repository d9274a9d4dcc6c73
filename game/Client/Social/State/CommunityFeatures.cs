namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class TrophiesRatingFeature : Feature;

public sealed partial class CompetitiveSeasonUIFeature : Feature;
