namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells a tester that the shop charges no money, whatever prices it shows.</summary>
public sealed class StoreNotice : DioramaBehaviour
{
    public BoolViews isTestStoreViews = new();

    protected override void OnEnable() => isTestStoreViews.Value = Singletons.NativeIAPHandler is DummyIAPHandler;
}
