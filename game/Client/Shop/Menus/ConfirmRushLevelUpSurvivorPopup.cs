/*
 * Asks whether to pay for rushing a survivor's level-up. Init shows the costs, has a listener set
 * the affordability view and readies the button that OnRushClicked passes the click to.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ConfirmRushLevelUpSurvivorPopup : TitledMenu<ConfirmRushLevelUpSurvivorPopupArgs>
{
    public CostsViews RequiredCurrencyViews = new();
    public BoolViews HasEnoughCurrencyViews = new();
    public StringViews SurvivorTypeIdViews = new();
    public LevelUpSurvivorButton rushLevelUpSurvivorButton = new();

    IListenerHandle? listener;

    public override void Init(ConfirmRushLevelUpSurvivorPopupArgs args)
    {
        base.Init(args);
        RequiredCurrencyViews.Value = args.rushCosts;
        // The check is a callback, so it can run again while the pop-up is open; the handle it
        // listens on is returned in CleanUp.
        new PurseWatch(() =>
            HasEnoughCurrencyViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(args.rushCosts)
        ).ListenOn(ListenerHandles.Take(ref listener));
        SurvivorTypeIdViews.Value = args.survivorTemplateId.value;
        // With an empty id the button isn't refreshed.
        if (!args.survivorTemplateId.IsEmpty())
            rushLevelUpSurvivorButton.Refresh(args.survivorTemplateId, true, false);
    }

    public void OnRushClicked() => rushLevelUpSurvivorButton.Click();

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        base.CleanUp();
    }
}
