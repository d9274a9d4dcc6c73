using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Leads through the loots of a reward: each is seen closed, then opened bag by bag. Bound to the flag of a new reward,
/// it starts anew with each.
/// </summary>
public sealed class LootCaseSteps : BoolEventView
{
    const int Closed = -1;

    public RewardUIBehaviour rewards = null!;
    public BoolViews isOpenViews = new();
    public IntViews bagNumberViews = new();
    public BoolViews hasSeveralBagsViews = new();

    /// <summary>Tells what the next press does.</summary>
    public StringViews nextTextViews = new();
    public TriggerViews bagShownViews = new();

    /// <summary>Is raised when a bag turns out to hold the survivor who waits to be welcomed.</summary>
    public SceneEvent newcomerFound = new();

    /// <summary>Is raised after the last bag.</summary>
    public SceneEvent finished = new();

    readonly List<int> order = [];
    bool isNew;
    int place;
    int bag = Closed;

    RewardUIBehaviour.RewardInfo Loot => rewards.Loots[order[place]];

    public void Next()
    {
        if (order.Count == 0 || (bag == Loot.bags.Count - 1 && place == order.Count - 1))
        {
            finished.Invoke();
            return;
        }

        if (bag == Loot.bags.Count - 1)
            ShowCase(place + 1);
        else
            ShowBag(bag + 1);
    }

    // The flag is up only until the first loot is shown. Steps that began before that would get that loot's look.
    protected override void Show()
    {
        (var wasNew, isNew) = (isNew, Value);
        if (!wasNew || isNew)
            return;

        // Loots with a pop-up of their own are left out here, unless the case was opened for nothing else.
        order.Clear();
        order.AddRange(Enumerable.Range(0, rewards.Loots.Count).Where(number => !HasPopUp(rewards.Loots[number])));
        if (order.Count == 0)
            order.AddRange(Enumerable.Range(0, rewards.Loots.Count));
        ShowCase(0);
    }

    static bool HasPopUp(RewardUIBehaviour.RewardInfo loot) =>
        Singletons.RewardService.IsBuyPopupRewardData(new() { id = loot.id!, rewardBags = [.. loot.bags] });

    void ShowCase(int number)
    {
        (place, bag) = (number, Closed);
        rewards.NextLoot(order[place]);
        isOpenViews.Value = false;
        hasSeveralBagsViews.Value = Loot.bags.Count > 1;
        nextTextViews.Value = "Button_OpenCase";
    }

    void ShowBag(int number)
    {
        bag = number;
        rewards.NextRewardBag(order[place], bag);
        bagNumberViews.Value = bag + 1;
        isOpenViews.Value = true;
        nextTextViews.Value = bag < Loot.bags.Count - 1 ? "Button_NextBag" : "Button_Continue";
        bagShownViews.Trigger();
        if (Loot.bags[bag].itemId is { isNewSurvivor: true } newcomer && IsWaitingForWelcome(newcomer.templateId))
            newcomerFound.Invoke();
    }

    static bool IsWaitingForWelcome(string? template) =>
        UI.GetGroup(UIMatcher.NewSurvivorInfo)
            .Any(info =>
                Meta.TryGetEntityWithId(info.NewSurvivorInfo.PlayerSurvivorEntityId)?.SurvivorTemplate.TemplateId.value
                == template
            );
}
