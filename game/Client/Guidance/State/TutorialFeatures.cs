namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class TutorialGuideFeature : Feature;

public sealed partial class DynamicTutorialFeature : Feature;
