/*
 * Spreads one quest's balance record over child views, one for each field it reads, so that a
 * layout can show them separately. Show pushes the fields of the current RawValue, and Clear drops
 * the record and empties the same views.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class QuestBalanceValuesView : ReferenceTypeView<QuestBalanceValues>
{
    public StringViews objectiveIdViews = new();
    public StringViews questTypeViews = new();
    public StringViews rewardTypeViews = new();
    public BoolViews hasObjectiveViews = new();
    public BoolViews isForcedViews = new();
    public BoolViews isTutorialViews = new();
    public IntViews xpViews = new();
    public IncomeViews currencyRewardViews = new();

    public override void Clear()
    {
        _Value = null;
        Views.Clear(
            objectiveIdViews,
            questTypeViews,
            rewardTypeViews,
            hasObjectiveViews,
            isForcedViews,
            isTutorialViews,
            xpViews,
            currencyRewardViews
        );
    }

    protected override void Show()
    {
        // Without a quest nothing is written here; emptying the views is left to Clear.
        if (RawValue is not { } quest)
            return;

        // A null or empty objective text gives false, and then the id views are not written.
        hasObjectiveViews.Value = !string.IsNullOrEmpty(quest.objectiveUIString);
        if (hasObjectiveViews.Value)
            objectiveIdViews.Value = quest.objectiveUIString;
        isForcedViews.Value = quest.forced;
        questTypeViews.Value = quest.type.ToString();
        isTutorialViews.Value = quest.tutorial;
        xpViews.Value = quest.rewardXp;
        currencyRewardViews.Value = new(quest.rewardCurrency);
        rewardTypeViews.Value = quest.rewardType.ToString();
    }
}
