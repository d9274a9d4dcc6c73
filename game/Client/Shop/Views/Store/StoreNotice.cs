namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells a tester that the shop's prices in money are none.</summary>
public sealed class StoreNotice : DioramaBehaviour
{
    public BoolViews isTestStoreViews = new();

    protected override void OnEnable() => isTestStoreViews.Value = Singletons.NativeIAPHandler is DummyIAPHandler;
}
