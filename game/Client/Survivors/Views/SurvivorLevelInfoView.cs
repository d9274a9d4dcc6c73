/*
 * Shows level, experience and power rating for the survivor that a UI entity's new-survivor info
 * points to. NewSurvivorInfoChanged decides the source: an unlocked survivor is followed through
 * listeners on its Meta entity, while a locked one gets its starting values once from ShowStart.
 * Two handles are in play, one for the UI entity and one for the survivor.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using MetaListener = Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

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
    /// <summary>
    /// Overrides both conditions in IsMaxLevelChanged, so experience is shown even for a locked
    /// survivor or at the maximum level.
    /// </summary>
    public bool AlwaysShowExperience;
    public BoolViews SurvivorLimitReachedViews = new();
    public IntViews LevelViews = new();
    public FloatViews ExperienceViews = new();
    public FloatViews MaxExperienceViews = new();
    public BoolViews IsMaxLevelReachedViews = new();
    public BoolViews ShowExperienceViews = new();
    public IntViews powerRatingViews = new();

    /// <summary>
    /// Carries the subscriptions to the survivor's own entity; it is taken when survivor info
    /// arrives and returned in CleanUp.
    /// </summary>
    IListenerHandle? survivorListener;
    bool unlocked;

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
        // Read once here, so a later unlocking takes effect with the next survivor info and not by
        // itself.
        unlocked = survivor.IsSurvivorUnlocked;
        // Called directly to give both flags a defined start, since a locked survivor gets no
        // listener that would set them.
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

    public void LevelRemoved() { }

    public void ExperienceChanged(float newValue) => ExperienceViews.Value = (int)newValue;

    public void ExperienceRemoved() { }

    /// <summary>
    /// Experience and its maximum are both cut to whole numbers, so the pair stays comparable: 99.7
    /// of 100.5 reads 99 of 100.
    /// </summary>
    public void MaxExperienceChanged(float newValue) => MaxExperienceViews.Value = (int)newValue;

    public void MaxExperienceRemoved() { }

    public void IsMaxLevelChanged(bool newValue) =>
        (IsMaxLevelReachedViews.Value, ShowExperienceViews.Value) = (
            newValue,
            AlwaysShowExperience || (unlocked && !newValue)
        );

    public void MetaPowerRatingChanged(float newValue) => powerRatingViews.Value = (int)newValue;

    /// <summary>
    /// Unlike level and experience, which keep their last value, the rating is emptied when its
    /// component goes.
    /// </summary>
    public void MetaPowerRatingRemoved() => powerRatingViews.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddSurvivorLimitReachedContextStateListener(this);
        listener.AddNewSurvivorInfoStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // Ends the survivor's events first; one arriving after the clearing would put old values
        // back.
        ListenerHandles.Return(ref survivorListener);
        Views.Clear(SurvivorLimitReachedViews, LevelViews, ExperienceViews, MaxExperienceViews);
        Views.Clear(IsMaxLevelReachedViews, ShowExperienceViews, powerRatingViews);
    }

    void ShowStart(TemplateId templateId)
    {
        var balance = Singletons.BalanceValuesProvider;
        var start = balance.GetSurvivor(templateId).meta.level;
        (LevelViews.Value, ExperienceViews.Value) = (start.level, start.experience);
        powerRatingViews.Value = Singletons.PowerRatingService.GetSurvivorPowerRating(balance, templateId, start.level);
        // A missing level entry yields 0, so code that divides by this maximum has to allow for
        // zero.
        MaxExperienceViews.Value = balance.TryGetSurvivorLevel(templateId, start.level)?.expNeededForLevelUp ?? 0;
    }
}
