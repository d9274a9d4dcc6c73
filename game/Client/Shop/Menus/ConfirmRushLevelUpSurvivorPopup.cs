namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ConfirmRushLevelUpSurvivorPopup : TitledMenu<ConfirmRushLevelUpSurvivorPopupArgs>
{
    public CostsViews RequiredCurrencyViews = new();
    public BoolViews HasEnoughCurrencyViews = new();
    public StringViews SurvivorTypeIdViews = new();
    public LevelUpSurvivorButton rushLevelUpSurvivorButton = new();

    public override void Init(ConfirmRushLevelUpSurvivorPopupArgs args)
    {
        base.Init(args);
        RequiredCurrencyViews.Value = args.rushCosts;
        HasEnoughCurrencyViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(args.rushCosts);
        SurvivorTypeIdViews.Value = args.survivorTemplateId.value;
        if (!args.survivorTemplateId.IsEmpty())
            rushLevelUpSurvivorButton.Refresh(args.survivorTemplateId, true, false);
    }

    public void OnRushClicked() => rushLevelUpSurvivorButton.Click();
}
