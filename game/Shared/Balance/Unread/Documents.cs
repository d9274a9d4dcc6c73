namespace Wrenfield.Dunmarrow.DMShared;

public partial class FloatStatValues : StatValues<float>;
