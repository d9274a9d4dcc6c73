/*
 * Shows the new-survivor info of whichever UI entity changed last, and confirms the unlock.
 * NewSurvivorInfoChanged gathers its values from the info itself, the balance data and the power
 * rating service. Separately, the mission menu and tutorial quest callbacks keep
 * willMenuCloseAfterConfirm up to date. OnConfirmUnlockClick reads that flag back to decide
 * whether to close the menu before it creates the confirm action.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The survivor who was won last, in full.</summary>
public sealed class NewSurvivorUI
    : UIListenerBaseBehaviour,
        INewSurvivorInfoAnyStateListener,
        IMissionMenuContextStateListener,
        IActiveTutorialQuestContextStateListener
{
    public StringViews survivorTypeViews = new();
    public IntViews survivorRarityViews = new();
    public StringViews rarityNameViews = new();
    public StringViews weaponTypeViews = new();
    public BoolViews isNewSurvivorViews = new();

    /// <summary>Whether the village had no bed for the survivor.</summary>
    public BoolViews waitsOutsideViews = new();
    public IntViews powerRatingViews = new();
    public FloatViews newExperienceViews = new();
    public FloatViews oldExperienceViews = new();
    public IntViews oldLevelViews = new();
    public FloatViews maxXpCurrentLevelViews = new();
    public BoolViews willMenuCloseAfterConfirm = new();
    public SurvivorInfoUI? survivorInfoUI;
    public SurvivorLevelInfoView? survivorLevelInfoView;

    public void OnConfirmUnlockClick()
    {
        // Reads the flag from the view itself, so the click does what the screen has announced.
        if (willMenuCloseAfterConfirm.Value)
            Singletons.MenuService.CloseMissionMenu();
        NewAction().IsConfirmSurvivorUnlockAction = true;
    }

    public void NewSurvivorInfoChanged(
        UIEntityId entityId,
        MetaEntityId newPlayerSurvivorEntityId,
        CoreEntityId newVillageSurvivorEntityId,
        bool newIsNew,
        LevelConfig newOldLevel,
        float newNewExperience
    )
    {
        var template = Meta.GetEntityWithId(newPlayerSurvivorEntityId).SurvivorTemplate.TemplateId;
        var survivor = Meta.Balance.GetSurvivor(template).meta;
        isNewSurvivorViews.Value = newIsNew;
        waitsOutsideViews.Value = newVillageSurvivorEntityId == CoreEntityId.Empty;
        // Gets the id of the UI entity that carries the info, not the id of the survivor's meta
        // entity.
        survivorLevelInfoView?.Setup(entityId);
        survivorTypeViews.Value = template.value;
        // Rated at the old level, so the number does not include any level that the new experience
        // may bring.
        powerRatingViews.Value = Singletons.PowerRatingService.GetSurvivorPowerRating(
            Meta.Balance,
            template,
            newOldLevel.level
        );
        survivorRarityViews.Value = (int)survivor.rarity;
        rarityNameViews.Value = survivor.rarity.ToString();
        survivorInfoUI?.UpdateViews(template);
        // Taken from what the survivor's balance data allows, not from an equipped weapon, so no
        // equipment listener is needed here.
        weaponTypeViews.Value = survivor.equippableWeaponType.ToString();
        newExperienceViews.Value = newNewExperience;
        oldExperienceViews.Value = newOldLevel.experience;
        oldLevelViews.Value = newOldLevel.level;
        // Looked up for the old level. If its row needs 50 experience, 50 is shown; if the level
        // has no row, the result is 0, so whatever divides by this value must expect zero.
        maxXpCurrentLevelViews.Value = Meta.Balance.TryGetSurvivorLevel(
            template,
            newOldLevel.level
        )?.expNeededForLevelUp
            ?? 0;
    }

    /// <summary>
    /// Nothing is cleared, so the last survivor stays on screen until other info arrives or CleanUp
    /// runs.
    /// </summary>
    public void NewSurvivorInfoRemoved(UIEntityId entityId) { }

    /// <summary>
    /// The new value is ignored, because the flag depends on two contexts and is worked out again
    /// from both.
    /// </summary>
    public void IsMissionMenuChanged(bool newValue) => ShowWhetherMenuCloses();

    public void IsActiveTutorialQuestChanged(bool newValue) => ShowWhetherMenuCloses();

    public override void CleanUp()
    {
        Views.ClearAllOf(this);
        survivorLevelInfoView.TryClear();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddNewSurvivorInfoAnyStateListener(this);
        listener.AddMissionMenuContextStateListener(this);
        listener.AddActiveTutorialQuestContextStateListener(this);
    }

    /// <summary>
    /// Both conditions must hold. With the mission menu open but no active tutorial quest this is
    /// false, and confirming leaves the menu open.
    /// </summary>
    void ShowWhetherMenuCloses() => willMenuCloseAfterConfirm.Value = UI.IsMissionMenu && Meta.IsActiveTutorialQuest;
}
