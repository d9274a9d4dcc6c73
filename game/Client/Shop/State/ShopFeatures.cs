namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class PromotionUIFeature : Feature;
