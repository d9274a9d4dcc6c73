/*
 * Holds views that show survivor stats and levels, by three different routes. SurvivorInfoUI takes
 * a snapshot when called, LevelUpSurvivorResponseUI reacts to a level-up reply, and both pass a
 * new and an earlier set of stats to the shared ShowStats. SurvivorLevelInfoView stands apart from
 * that base: it finds the survivor through a UI entity, then either follows the live Meta values
 * or shows the starting level from the balance data.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using MetaListener = Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The seven stats, each with its difference to an earlier set.</summary>
public abstract class SurvivorStatDifferences : DioramaBehaviour
{
    public IntViews weaponsStatViews = new();
    public IntViews weaponsStatDifferenceViews = new();
    public IntViews eyesightStatViews = new();
    public IntViews eyesightStatDifferenceViews = new();
    public IntViews craftingStatViews = new();
    public IntViews craftingStatDifferenceViews = new();
    public IntViews intelligenceStatViews = new();
    public IntViews intelligenceStatDifferenceViews = new();
    public IntViews speedStatViews = new();
    public IntViews moraleStatViews = new();
    public IntViews moraleStatDifferenceViews = new();
    public IntViews foodStatViews = new();
    public IntViews foodStatDifferenceViews = new();

    /// <summary>
    /// Speed has no difference field in this class. Each subclass supplies its own, under its own
    /// field name, and ShowStats writes to it through this property.
    /// </summary>
    protected abstract IntViews SpeedDifference { get; }

    /// <summary>
    /// Each difference is new minus earlier, so a gain is positive: weapons 12 against 10 shows 12
    /// and 2. Passing the same values twice gives zero differences.
    /// </summary>
    protected void ShowStats(IntStatValues stats, IntStatValues before)
    {
        (weaponsStatViews.Value, weaponsStatDifferenceViews.Value) = (stats.weapons, stats.weapons - before.weapons);
        (eyesightStatViews.Value, eyesightStatDifferenceViews.Value) = (
            stats.eyesight,
            stats.eyesight - before.eyesight
        );
        (craftingStatViews.Value, craftingStatDifferenceViews.Value) = (
            stats.crafting,
            stats.crafting - before.crafting
        );
        (intelligenceStatViews.Value, intelligenceStatDifferenceViews.Value) = (
            stats.intelligence,
            stats.intelligence - before.intelligence
        );
        (speedStatViews.Value, SpeedDifference.Value) = (stats.speed, stats.speed - before.speed);
        (moraleStatViews.Value, moraleStatDifferenceViews.Value) = (stats.morale, stats.morale - before.morale);
        (foodStatViews.Value, foodStatDifferenceViews.Value) = (stats.food, stats.food - before.food);
    }
}

/// <summary>A survivor as of one moment, compared with what that kind starts with.</summary>
public sealed class SurvivorInfoUI : SurvivorStatDifferences
{
    public BoolViews isActiveViews = new();
    public IntViews ammoStatViews = new();
    public StringViews weaponTypeViews = new();
    public IntViews rarityViews = new();
    public IntViews levelViews = new();
    public IntViews sppedStatDifferenceViews = new();
    public TriggerViews updateCompleteViews = new();

    protected override IntViews SpeedDifference => sppedStatDifferenceViews;

    /// <summary>
    /// Needs a template id that both Meta and the balance data know, since the results are used
    /// without a null check.
    /// </summary>
    [SceneIgnore]
    public void UpdateViews(TemplateId templateId)
    {
        var survivor = Meta.GetEntityWithSurvivorTemplate(templateId);
        var kind = Singletons.BalanceValuesProvider.GetSurvivor(templateId).meta;
        var usual = Singletons.BalanceValuesProvider.GetWeapon(new(kind.defaultWeaponTemplateId));
        // Active means that an entity in the Core context refers to this Meta survivor.
        isActiveViews.Value = Core.TryGetEntityWithActiveSurvivor(survivor.id) is not null;

        // One who is still locked has no stats of their own yet.
        ShowStats(survivor.HasSurvivorWeaponsStat ? survivor.GetStats() : kind.baseStats, kind.baseStats);
        (ammoStatViews.Value, weaponTypeViews.Value) = Meta.TryGetEntityWithEquippedBy(survivor.id)
            is { HasWeaponType: true, HasAmmoPerNight: true } weapon
            ? (weapon.AmmoPerNight.Value, weapon.WeaponType.Value.ToString())
            : (usual.ammoPerDay, usual.weaponTypeId.ToString());
        (levelViews.Value, rarityViews.Value) = (survivor.Level.Value, (int)kind.rarity);
        // Fired after the last value is set, so a listener does not see half of the old survivor
        // and half of the new one.
        updateCompleteViews.Trigger();
    }

    public void CleanUp()
    {
        // Two fresh sets of stats bring the differences to zero along with the stats, including
        // the speed difference held in this class.
        ShowStats(new(), new());
        Views.Clear(ammoStatViews, weaponTypeViews, rarityViews, levelViews);
        updateCompleteViews.Clear();
    }
}

/// <summary>What a level has brought. It hears the server's reply before that is applied.</summary>
public sealed class LevelUpSurvivorResponseUI
    : SurvivorStatDifferences,
        ILevelUpSurvivorResponseCommandGroupEventListener
{
    public IntViews speedStatDifferenceViews = new();
    public TriggerViews statsChangedTriggerViews = new();

    IListenerHandle? listener;

    protected override IntViews SpeedDifference => speedStatDifferenceViews;

    /// <summary>
    /// Subtracts the stats still stored in Meta from those in the reply. This works only while the
    /// reply has not been applied; afterwards both sides would be equal and the differences would
    /// be zero.
    /// </summary>
    public void LevelUpSurvivorResponseCommandAdded(
        CommandEntityId entityId,
        LevelUpSurvivorResponseCommandComponent component
    )
    {
        ShowStats(
            component.value.stats,
            Meta.GetEntityWithSurvivorTemplate(component.value.survivorTemplateId).GetStats()
        );
        // Announces the change once the stats and differences are in place.
        statsChangedTriggerViews.Trigger();
    }

    /// <summary>
    /// The command's removal leaves the gains on display until the next reply overwrites them.
    /// </summary>
    public void LevelUpSurvivorResponseCommandRemoved(
        CommandEntityId entityId,
        LevelUpSurvivorResponseCommandComponent component
    ) { }

    /// <summary>
    /// Listening is tied to being enabled: the handle taken here is given back in OnDisable, so
    /// replies that arrive in between are not shown.
    /// </summary>
    protected override void OnEnable() =>
        ListenerHandles.Take(ref listener).AddLevelUpSurvivorResponseCommandGroupEventListener(this);

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}

public sealed class SurvivorLevelInfoViews : ValueTypeViews<SurvivorLevelInfoView, UIEntityId>;

/// <summary>The level of a newcomer: live once unlocked, else as the balance data have it.</summary>
public sealed class SurvivorLevelInfoView
    : UIEntityStateView,
        ISurvivorLimitReachedContextStateListener,
        INewSurvivorInfoStateListener,
        MetaListener.ILevelStateListener,
        IExperienceStateListener,
        IMaxExperienceStateListener,
        MetaListener.IMaxLevelStateListener,
        IMetaPowerRatingStateListener
{
    public bool AlwaysShowExperience;
    public BoolViews SurvivorLimitReachedViews = new();
    public IntViews LevelViews = new();
    public FloatViews ExperienceViews = new();
    public FloatViews MaxExperienceViews = new();
    public BoolViews IsMaxLevelReachedViews = new();
    public BoolViews ShowExperienceViews = new();
    public IntViews powerRatingViews = new();

    /// <summary>
    /// Kept apart from the handle that InitializeListener receives, because these subscriptions
    /// belong to the survivor and not to the UI entity. CleanUp gives it back.
    /// </summary>
    IListenerHandle? survivorListener;
    /// <summary>
    /// Remembered from the last survivor info, as IsMaxLevelChanged needs it when later events come
    /// in.
    /// </summary>
    bool unlocked;

    /// <summary>
    /// Chooses between the two sources. A locked survivor is filled once from the balance data; an
    /// unlocked one gets listeners for level, experience, maximum level and power rating.
    /// </summary>
    public void NewSurvivorInfoChanged(
        MetaEntityId newPlayerSurvivorEntityId,
        CoreEntityId newVillageSurvivorEntityId,
        bool newIsNew,
        LevelConfig newOldLevel,
        float newNewExperience
    )
    {
        var survivor = Meta.GetEntityWithId(newPlayerSurvivorEntityId);
        var handle = ListenerHandles.Take(ref survivorListener);
        unlocked = survivor.IsSurvivorUnlocked;
        // Must follow the assignment of unlocked, which it reads. It starts from not having
        // reached the maximum, and for an unlocked survivor the listener can correct that.
        IsMaxLevelChanged(false);
        if (!unlocked)
        {
            ShowStart(survivor.SurvivorTemplate.TemplateId);
            return;
        }
        handle.AddLevelStateListener(survivor.id, this);
        handle.AddExperienceStateListener(survivor.id, this);
        handle.AddMaxExperienceStateListener(survivor.id, this);
        handle.AddMaxLevelStateListener(survivor.id, this);
        handle.AddMetaPowerRatingStateListener(survivor.id, this);
    }

    public void NewSurvivorInfoRemoved() { }

    public void IsSurvivorLimitReachedChanged(bool newValue) => SurvivorLimitReachedViews.Value = newValue;

    public void LevelChanged(int newValue) => LevelViews.Value = newValue;

    /// <summary>
    /// Removal keeps the last level on display; the experience handlers do the same.
    /// </summary>
    public void LevelRemoved() { }

    /// <summary>
    /// The cast drops the fraction, so 12.9 is shown as 12.
    /// </summary>
    public void ExperienceChanged(float newValue) => ExperienceViews.Value = (int)newValue;

    public void ExperienceRemoved() { }

    public void MaxExperienceChanged(float newValue) => MaxExperienceViews.Value = (int)newValue;

    public void MaxExperienceRemoved() { }

    /// <summary>
    /// Experience is hidden for locked survivors and at the maximum level, unless
    /// AlwaysShowExperience is set. Unlocked and below the maximum gives true; unlocked and at the
    /// maximum gives false.
    /// </summary>
    public void IsMaxLevelChanged(bool newValue) =>
        (IsMaxLevelReachedViews.Value, ShowExperienceViews.Value) = (
            newValue,
            AlwaysShowExperience || (unlocked && !newValue)
        );

    public void MetaPowerRatingChanged(float newValue) => powerRatingViews.Value = (int)newValue;

    public void MetaPowerRatingRemoved() => powerRatingViews.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddSurvivorLimitReachedContextStateListener(this);
        listener.AddNewSurvivorInfoStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // The handle goes back before the views are cleared, so that no survivor event fills them
        // again.
        ListenerHandles.Return(ref survivorListener);
        Views.Clear(SurvivorLimitReachedViews, LevelViews, ExperienceViews, MaxExperienceViews);
        Views.Clear(IsMaxLevelReachedViews, ShowExperienceViews, powerRatingViews);
    }

    /// <summary>
    /// Takes level and experience from the survivor's balance entry, and derives the power rating
    /// and the experience needed from that same starting level.
    /// </summary>
    void ShowStart(TemplateId templateId)
    {
        var balance = Singletons.BalanceValuesProvider;
        var start = balance.GetSurvivor(templateId).meta.level;
        (LevelViews.Value, ExperienceViews.Value) = (start.level, start.experience);
        powerRatingViews.Value = Singletons.PowerRatingService.GetSurvivorPowerRating(balance, templateId, start.level);
        // If the balance data have no entry for this level, the maximum is shown as 0.
        MaxExperienceViews.Value = balance.TryGetSurvivorLevel(templateId, start.level)?.expNeededForLevelUp ?? 0;
    }
}
