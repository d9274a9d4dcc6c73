/*
 * Shows one cost line of a clan project and lets the player pay into it. The line's cost type
 * decides where the player's stock comes from: the village storage for resources, a gold or gem
 * listener on the purse entity for currencies. The stock ends up in SetStock, which works out how
 * much can be given, and ShowAmountToGive then narrows that to what was typed. A press stores the
 * amount, hands it to the deposit button together with the project's template id and the cost
 * type, and only then deposits.
 */
using System.Globalization;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One thing that a project asks for, and how much of it the player can still give.</summary>
public sealed class ClanProjectContributionView
    : MetaEntityStateView,
        IClanProjectContributionCostsStateListener,
        IClanProjectTemplateIdStateListener,
        ICurrentVillageStorageIncomeUniqueAnyStateListener,
        IPlayerCurrenciesContextStateListener,
        IGoldStateListener,
        IGemStateListener
{
    public EnumViews CostType = new();
    public IntViews CurrentValue = new();
    public IntViews MaxValue = new();
    /// <summary>
    /// The smaller of what the project still lacks and what the player owns, and so the upper bound
    /// for AmountToGive.
    /// </summary>
    public IntViews ResourceNeeded = new();

    /// <summary>How much a press on the button gives.</summary>
    public IntViews AmountToGive = new();
    public BoolViews CurrentResourceEmpty = new();

    /// <summary>Whether the thing is earned at night and can't be given.</summary>
    public BoolViews NonDepositable = new();
    public BoolViews MaxReached = new();
    public InputField? costInputField;
    public DepositClanProjectCostsButton depositClanProjectCosts = new();

    /// <summary>
    /// Amount of the latest press. It is kept because the button is also refreshed when the
    /// project's template id changes.
    /// </summary>
    int inputCosts;
    TemplateId correspondingClanProjectTemplateId;
    ClanProjectCostTypes costType;
    /// <summary>
    /// What the cost line still lacks, its maximum less its current value; 0 once the line is
    /// removed.
    /// </summary>
    int valueNeeded;
    /// <summary>
    /// The last stock that SetStock received, kept so that a changed cost line can be compared with
    /// it without a new stock event.
    /// </summary>
    int currentResource;

    public void DepositClanProjectCostsClicked(int value)
    {
        inputCosts = value;
        // The deposit call takes no arguments, so the button has to hold the new amount before it
        // is made.
        UpdateDepositClanProjectCostsButton();
        depositClanProjectCosts.DepositClanProjectCosts();
    }

    /// <summary>
    /// Gives the amount that the player has typed. Without one it gives all that the project needs and the player has.
    /// </summary>
    public void DepositTypedClicked()
    {
        // Read before the field is emptied, because a change of the text leads to
        // ShowAmountToGive, which offers the full amount again. With 5 typed and 50 possible,
        // reading it afterwards could give 50.
        var amount = AmountToGive.Value;
        costInputField?.Text = "";
        // Nothing is sent when the player owns nothing or the project lacks nothing, as the amount
        // is then 0.
        if (amount > 0)
            DepositClanProjectCostsClicked(amount);
    }

    public void OnCostsInputFieldValueChanged(string text)
    {
        // Keeps ASCII digits only, so "1a2" becomes "12" and a minus sign can't get in. The text
        // is written back only if it differs, which stops the handler from answering its own
        // change without end.
        var digits = string.Concat(text.Where(char.IsAsciiDigit));
        if (digits != text)
            costInputField!.Text = digits;
        ShowAmountToGive();
    }

    public void ClanProjectContributionCostsChanged(
        MetaEntityId newClanProjectEntityId,
        ClanProjectCostTypes newCostType,
        int newValue,
        int newMaxValue,
        int newIndex
    )
    {
        // Set before the stock is looked up, since ShowStock and IsPlayerCurrenciesChanged both
        // choose by this field.
        costType = newCostType;
        CostType.Value = newCostType;
        (CurrentValue.Value, MaxValue.Value) = (newValue, newMaxValue);
        MaxReached.Value = newValue >= newMaxValue;
        NonDepositable.Value = newCostType is ClanProjectCostTypes.Zombies or ClanProjectCostTypes.Nights;
        valueNeeded = newMaxValue - newValue;
        // The template id belongs to the project's entity and not to this line's, so it can be
        // followed only once the line has named its project.
        listener?.ReplaceClanProjectTemplateIdStateListener(newClanProjectEntityId, this);
        // Currencies are followed through the purse. For the rest the storage is read at once,
        // because an income that was reported before the cost type was known has been ignored by
        // ShowStock.
        if (newCostType is ClanProjectCostTypes.CurrencyGold or ClanProjectCostTypes.CurrencyGem)
            listener?.ReplacePlayerCurrenciesContextStateListener(this);
        else if (Core.HasCurrentVillageStorageIncome)
            ShowStock(Core.CurrentVillageStorageIncome.Value);
        // Needed even if no stock was read above, as the amount that the line lacks may have
        // changed by itself.
        UpdateNeededResourceView();
    }

    public void ClanProjectContributionCostsRemoved()
    {
        Views.Clear(CostType, CurrentValue, MaxValue, NonDepositable, MaxReached);
        // With nothing lacking, the update below brings ResourceNeeded and AmountToGive to 0 for
        // any stock that isn't negative.
        valueNeeded = 0;
        listener?.TryRemoveClanProjectTemplateIdStateListener();
        listener?.TryRemovePlayerCurrenciesContextStateListener();
        UpdateNeededResourceView();
    }

    public void ClanProjectTemplateIdChanged(TemplateId newValue)
    {
        correspondingClanProjectTemplateId = newValue;
        UpdateDepositClanProjectCostsButton();
    }

    /// <summary>
    /// Takes the same path as a change, so that the button is refreshed with the empty id too.
    /// </summary>
    public void ClanProjectTemplateIdRemoved() => ClanProjectTemplateIdChanged(TemplateId.Empty);

    public void CurrentVillageStorageIncomeChanged(CoreEntityId entityId, Income newValue) => ShowStock(newValue);

    public void CurrentVillageStorageIncomeRemoved(CoreEntityId entityId) => SetStock(0);

    public void IsPlayerCurrenciesChanged(bool newValue)
    {
        // Both go first, since the line may have switched between gold and gems; the former
        // currency would otherwise keep overwriting the stock.
        listener?.TryRemoveGoldStateListener();
        listener?.TryRemoveGemStateListener();
        if (!newValue)
            return;

        var purse = Core.PlayerCurrenciesEntity!.id;
        if (costType == ClanProjectCostTypes.CurrencyGem)
            listener?.ReplaceGemStateListener(purse, this);
        else
            listener?.ReplaceGoldStateListener(purse, this);
    }

    public void GoldChanged(int newAmount) => SetStock(newAmount);

    public void GoldRemoved() => SetStock(0);

    public void GemChanged(int newAmount) => SetStock(newAmount);

    public void GemRemoved() => SetStock(0);

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        // Removed before it is added, so that a second initialization doesn't leave the handler
        // subscribed twice.
        costInputField?.Changed.Remove(OnCostsInputFieldValueChanged);
        costInputField?.Changed.Add(OnCostsInputFieldValueChanged);
        listener.AddClanProjectContributionCostsStateListener(identifier, this);
        listener.AddCurrentVillageStorageIncomeUniqueAnyStateListener(this);
    }

    protected override void CleanUp()
    {
        // The fields are reset along with the views, so that the next entity doesn't start with
        // old amounts. Until its cost line arrives, the type None makes ShowStock ignore the
        // storage.
        Views.ClearAllOf(this);
        (inputCosts, currentResource, valueNeeded, costType) = (0, 0, 0, ClanProjectCostTypes.None);
    }

    /// <summary>
    /// Picks the one resource that the cost type names. Gold, gems, zombies, nights and None match
    /// no case and leave the stock alone, so a change in the storage can't overwrite an amount that
    /// came from the purse.
    /// </summary>
    void ShowStock(Income owned)
    {
        var stock = owned.resource;
        switch (costType)
        {
            case ClanProjectCostTypes.ResourceFood:
                SetStock(stock.food);
                break;
            case ClanProjectCostTypes.ResourceWood:
                SetStock(stock.wood);
                break;
            case ClanProjectCostTypes.ResourceAmmo:
                SetStock(stock.ammo);
                break;
            case ClanProjectCostTypes.ResourceStone:
                SetStock(stock.stone);
                break;
            case ClanProjectCostTypes.ResourceWire:
                SetStock(stock.wire);
                break;
            case ClanProjectCostTypes.ResourceMetal:
                SetStock(stock.metal);
                break;
            case ClanProjectCostTypes.ResourceWeaponParts:
                SetStock(stock.weaponParts);
                break;
        }
    }

    void SetStock(int amount)
    {
        currentResource = amount;
        CurrentResourceEmpty.Value = amount < 1;
        UpdateNeededResourceView();
    }

    void UpdateNeededResourceView()
    {
        // If 100 are asked for, 60 are given and the player owns 25, the project lacks 40 and the
        // result is 25.
        ResourceNeeded.Value = Math.Min(valueNeeded, currentResource);
        ShowAmountToGive();
    }

    void ShowAmountToGive()
    {
        // A missing field, an empty text, a zero and a number too large for an int all count as
        // not typed, and the full amount is offered. With 25 possible, a typed 40 becomes 25 and a
        // typed 10 stays 10.
        var isTyped = int.TryParse(costInputField?.Text, CultureInfo.InvariantCulture, out var typed) && typed > 0;
        AmountToGive.Value = isTyped ? Math.Min(typed, ResourceNeeded.Value) : ResourceNeeded.Value;
    }

    void UpdateDepositClanProjectCostsButton() =>
        depositClanProjectCosts.Refresh(correspondingClanProjectTemplateId, costType, inputCosts);
}
