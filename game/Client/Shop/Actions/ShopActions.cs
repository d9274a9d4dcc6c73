namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class PromotionActionFeature : Feature;
