using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How a raid ended, whether the player attacked or was attacked.</summary>
public sealed class RaidSummaryView
    : MetaEntityStateView,
        ILoadedPlayerContextStateListener,
        IRaidSummaryStateListener,
        IRaidIdStateListener,
        IPublicClanMemberInfoEventListener
{
    /// <summary>The player on the other side, whether he attacked or was attacked.</summary>
    public MetaEntityIdViews Player = new();
    public IntViews FinishedTime = new();
    public BoolViews WasAttack = new();
    public BoolViews Successful = new();
    public IntViews AmmoAmount = new();
    public IntViews FoodAmount = new();
    public IntViews WoodAmount = new();
    public IntViews StoneAmount = new();
    public IntViews MetalAmount = new();
    public IntViews WeaponPartsAmount = new();
    public FloatViews DestructionRatio = new();
    public BoolViews FirstStarUnlocked = new();
    public BoolViews SecondStarUnlocked = new();
    public BoolViews ThirdStarUnlocked = new();
    public IntViews AttackerGainedTrophies = new();
    public IntViews DefenderGainedTrophies = new();
    public SpawnedUnitsViews SpawnedUnits = new();
    public BoolViews WereRaidersSent = new();
    public CanBeAttackedButton RevengeButton = new();

    /// <summary>
    /// Whether anybody lives in the other village. A deserted one has no profile and can't be visited.
    /// </summary>
    public BoolViews IsInhabited = new();

    /// <summary>The other village if it is deserted. Its profile from the server has only an English name.</summary>
    public StringViews DesertedVillage = new();

    /// <summary>
    /// Whether the player can strike back. Only the one who was attacked can, and clan mates can't be raided.
    /// </summary>
    public BoolViews CanBeRevenged = new();

    PlayerId loadedPlayerId;

    public void OnRevengeButtonClicked()
    {
        // The answer may be late, and a second journey to the same village would be refused.
        if (RevengeButton.IsWaiting)
            return;
        if (Raiders.AreThere)
            RevengeButton.Click();
        else if (Raiders.TryLeadToTraining())
            Singletons.MenuService.CloseInboxMenu();
    }

    public void IsLoadedPlayerChanged(bool newValue)
    {
        loadedPlayerId = newValue ? Meta.LoadedPlayerEntity!.PlayerId.Value : PlayerId.Empty;
        ShowSides();
    }

    public void RaidSummaryChanged(
        PlayerId newAttackerPlayerId,
        PlayerId newDefenderPlayerId,
        VillageId newAttackerVillageId,
        long newFinishUtcSeconds,
        RaidResult newResult,
        bool newCanBeRevenged
    )
    {
        var (loot, stars) = (newResult.reward, newResult.starsEarned);
        ShowSides();
        FinishedTime.Value = (int)newFinishUtcSeconds;
        (AmmoAmount.Value, FoodAmount.Value, WoodAmount.Value) = (loot.ammo, loot.food, loot.wood);
        (StoneAmount.Value, MetalAmount.Value, WeaponPartsAmount.Value) = (loot.stone, loot.metal, loot.weaponParts);
        Successful.Value = newResult.replayData.successful;
        SpawnedUnits.Value = newResult.replayData.spawnedUnits.Values;
        WereRaidersSent.Value = newResult.replayData.spawnedUnits.Count > 0;
        DestructionRatio.Value = newResult.villageDestructionRatio;
        (FirstStarUnlocked.Value, SecondStarUnlocked.Value, ThirdStarUnlocked.Value) = (
            stars > 0,
            stars > 1,
            stars > 2
        );
        AttackerGainedTrophies.Value = (int)newResult.attackerTrophiesResult;
        DefenderGainedTrophies.Value = (int)newResult.defenderTrophiesResult;
    }

    public void RaidSummaryRemoved() => CleanUp();

    public void RaidIdChanged(RaidId newValue) =>
        RevengeButton.Refresh(Singletons.Client!.UtcTimeService.NowInSeconds, newValue);

    public void RaidIdRemoved() => RevengeButton.Clear();

    public void PublicClanMemberInfoAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ShowSides();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceLoadedPlayerContextStateListener(this);
        listener.ReplaceRaidSummaryStateListener(identifier, this);
        listener.ReplaceRaidIdStateListener(identifier, this);
        listener.AddPublicClanMemberInfoEventListener(this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);

    // The summary and the other player become known in any order, so this runs for both.
    void ShowSides()
    {
        if (Meta.TryGetEntityWithId(RawValue) is not { HasRaidSummary: true, RaidSummary: var raid })
            return;

        WasAttack.Value = raid.attackerPlayerId == loadedPlayerId;
        Player.Show(WasAttack.Value ? raid.defenderPlayerId : raid.attackerPlayerId);
        IsInhabited.Value = !VillageTemplateRules.IsDeserted(raid.defenderPlayerId);
        DesertedVillage.Value = IsInhabited.Value ? "" : raid.defenderPlayerId.value;
        CanBeRevenged.Value = raid.canBeRevenged && !WasAttack.Value && !IsClanMate(raid.attackerPlayerId);
    }

    static bool IsClanMate(PlayerId player) =>
        Meta.LoadedPlayerEntity is { HasPublicClanMemberInfo: true, PublicClanMemberInfo.clanId: var clan }
        && Meta.TryGetEntityWithPlayerId(player) is { HasPublicClanMemberInfo: true } other
        && other.PublicClanMemberInfo.clanId == clan;
}

public sealed class SpawnedUnitsViews : ReferenceTypeViews<SpawnedUnitsEnumerableView, IEnumerable<SpawnedUnit>>;
