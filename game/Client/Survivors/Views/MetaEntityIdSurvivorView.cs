/*
 * Binds the views of one survivor to its meta entity and passes the player's clicks on as actions
 * or a popup. Setting another id in the base class leads to InitializeListener, which registers
 * this view and then lets the five parts for stats, level, weapon, power rating and knockout
 * register on the same handle. CleanUp clears the views and those parts again. Several click
 * methods read the template id back from its view, so they depend on SurvivorTemplateChanged
 * having run.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A survivor of the account, wherever one is shown.</summary>
public sealed class MetaEntityIdSurvivorView
    : MetaEntityStateView,
        ISurvivorTemplateStateListener,
        ISurvivorLockedStateListener,
        ISurvivorUnlockedStateListener,
        ISurvivorSkillUnlockedStateListener,
        IActiveSurvivorStateListener
{
    public StringViews survivorTemplateId = new();
    public StringViews survivorRarity = new();
    public BoolViews isUnlocked = new();
    public BoolViews isLocked = new();
    public BoolViews isActiveSurvivor = new();
    public BoolViews isSurvivorSkillUnlocked = new();
    public TriggerViews survivorChangedViews = new();
    public SurvivorLevelViewClass level = new();
    public SurvivorStatsViewClass stats = new();
    public SurvivorWeaponViewClass weapon = new();
    public SurvivorPowerRatingViewClass powerRating = new();
    public SurvivorKnockoutViewClass knockout = new();

    /// <summary>
    /// Goes through the button, so a call from elsewhere takes the same path as a click on it.
    /// </summary>
    public void LevelUpSurvivor() => level.levelUpSurvivorButton.Click();

    /// <summary>Gems buy the experience that is missing, so the player is asked first.</summary>
    public void OnRushLevelUpClick() =>
        Singletons.MenuService.OpenConfirmRushLevelUpSurvivorPopup(
            RawValue,
            new(survivorTemplateId.Value ?? ""),
            level.rushUpgradeCosts.Value,
            true
        );

    /// <summary>
    /// The id is taken from the text on display; before a template is known that text can be null,
    /// and an empty string is used.
    /// </summary>
    public void RecoverSurvivor() => NewAction().AddRushRecoverSurvivorAction(new(survivorTemplateId.Value ?? ""));

    public void OnInfoClick() => NewAction().AddOpenSurvivorInfoAction(RawValue);

    /// <summary>
    /// Rarity isn't part of the entity; it is looked up in the balance data by template. The two
    /// buttons differ in the second argument, which is true for the rush.
    /// </summary>
    public void SurvivorTemplateChanged(TemplateId newTemplateId)
    {
        survivorTemplateId.Value = newTemplateId.value;
        survivorRarity.Value = Meta.Balance.GetSurvivor(newTemplateId).meta.rarity.ToString();
        level.levelUpSurvivorButton.Refresh(newTemplateId, false, false);
        level.rushLevelUpSurvivorButton.Refresh(newTemplateId, true, false);
    }

    /// <summary>
    /// Clears just the buttons, which act on the template. The id and rarity texts stay until
    /// CleanUp.
    /// </summary>
    public void SurvivorTemplateRemoved()
    {
        level.levelUpSurvivorButton.Clear();
        level.rushLevelUpSurvivorButton.Clear();
    }

    public void IsSurvivorLockedChanged(bool newValue) => isLocked.Value = newValue;

    public void IsSurvivorUnlockedChanged(bool newValue) => isUnlocked.Value = newValue;

    public void IsSurvivorSkillUnlockedChanged(bool newValue) => isSurvivorSkillUnlocked.Value = newValue;

    /// <summary>
    /// The component sits on the villager's entity and names its active survivor, so the new value
    /// has to be compared with the survivor shown here. If the villager switches to another, this
    /// turns false.
    /// </summary>
    public void ActiveSurvivorChanged(MetaEntityId newValue) => isActiveSurvivor.Value = newValue == RawValue;

    public void ActiveSurvivorRemoved() => isActiveSurvivor.Value = false;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddSurvivorTemplateStateListener(identifier, this);
        listener.AddSurvivorLockedStateListener(identifier, this);
        listener.AddSurvivorUnlockedStateListener(identifier, this);
        listener.AddSurvivorSkillUnlockedStateListener(identifier, this);
        // Fires when the view is bound to a survivor, not when that survivor's values change
        // later.
        survivorChangedViews.Trigger();
        // The villager is looked up once, at binding. If none has this survivor as active then, no
        // listener is added and the flag keeps its cleared value.
        if (Core.TryGetEntityWithActiveSurvivor(identifier) is { } villager)
            listener.AddActiveSurvivorStateListener(villager.id, this);
        // A part must be in this list and in the one in CleanUp: missing here it would get no
        // updates, missing there it would keep the last survivor's values.
        foreach (var side in (SurvivorViewClass[])[stats, level, weapon, powerRating, knockout])
            side.SetupListener(identifier, listener);
    }

    protected override void CleanUp()
    {
        Views.Clear(
            survivorTemplateId,
            survivorRarity,
            isUnlocked,
            isLocked,
            isActiveSurvivor,
            isSurvivorSkillUnlocked
        );
        foreach (var side in (SurvivorViewClass[])[stats, level, weapon, powerRating, knockout])
            side.Clear();
    }
}
