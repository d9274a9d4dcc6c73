/*
 * Asks the currencies service whether RawValue can be paid and hands the answer to
 * isAffordableViews. It does so when shown, when enabled and, through a PurseWatch held until
 * OnDisable, when the purse changes.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether the player can pay the whole price, as gold, gems and stores change.</summary>
public sealed class AffordableCostsView : CostsView
{
    public BoolViews isAffordableViews = new();

    IListenerHandle? listener;

    protected override bool UpdateOnEqualValue => true;

    public override void Clear()
    {
        _Value = default;
        isAffordableViews.Clear();
    }

    /// <summary>
    /// Without a service the answer is null, which counts as not affordable.
    /// </summary>
    protected override void Show() =>
        isAffordableViews.Value = Singletons.CurrenciesAndResourcesService?.CanAfford(RawValue) == true;

    protected override void OnEnable()
    {
        Show();
        new PurseWatch(Show).ListenOn(ListenerHandles.Take(ref listener));
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}
