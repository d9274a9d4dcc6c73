/*
 * Fills one list item from the new-survivor info of the UI entity it is bound to.
 * InitializeListener subscribes to that info, and NewSurvivorInfoChanged writes most views and
 * points a second listener at the survivor's meta entity. The weapon type comes only through that
 * second listener, in EquippedByAdded. When the info is removed, the second subscription is
 * dropped as well.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A survivor among the rewards, as an item of a list.</summary>
public sealed class NewSurvivorItemUI : UIEntityStateView, INewSurvivorInfoStateListener, IEquippedByTargetListener
{
    public StringViews survivorTypeViews = new();
    public IntViews survivorRarityViews = new();
    public StringViews weaponTypeViews = new();
    public BoolViews isUnlockedSurvivorViews = new();
    public BoolViews isSavedSurvivorOnDefeatViews = new();
    public FloatViews newExperienceViews = new();
    public FloatViews oldExperienceViews = new();
    public IntViews oldLevelViews = new();

    public void OnUnlockClick() => NewAction().AddUnlockSurvivorAction(RawValue);

    public void NewSurvivorInfoChanged(
        MetaEntityId newPlayerSurvivorEntityId,
        CoreEntityId newVillageSurvivorEntityId,
        bool newIsNew,
        LevelConfig newOldLevel,
        float newNewExperience
    )
    {
        // Replaces instead of adding, since the info can change to another survivor while the item
        // stays bound. With a plain add, the earlier survivor's weapon could still overwrite
        // weaponTypeViews.
        listener?.ReplaceEquippedByTargetListener(newPlayerSurvivorEntityId, this);
        var template = Meta.GetEntityWithId(newPlayerSurvivorEntityId).SurvivorTemplate.TemplateId;
        survivorTypeViews.Value = template.value;
        survivorRarityViews.Value = (int)Meta.Balance.GetSurvivor(template).meta.rarity;
        // The flag is inverted: a survivor who is new shows as not unlocked.
        isUnlockedSurvivorViews.Value = !newIsNew;
        newExperienceViews.Value = newNewExperience;
        oldExperienceViews.Value = newOldLevel.experience;
        oldLevelViews.Value = newOldLevel.level;
    }

    public void NewSurvivorInfoRemoved() => listener?.TryRemoveEquippedByTargetListener();

    /// <summary>
    /// The weapon type is read from the entity passed in, not from the survivor's template, so it
    /// follows what is equipped.
    /// </summary>
    public void EquippedByAdded(MetaEntityId entityId, MetaEquippedByComponent component) =>
        weaponTypeViews.Value = Meta.GetEntityWithId(entityId).WeaponType.Value.ToString();

    /// <summary>
    /// The last weapon type stays shown until another is added or CleanUp clears it.
    /// </summary>
    public void EquippedByRemoved(MetaEntityId entityId, MetaEquippedByComponent component) { }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        // Set before subscribing, so that a value delivered by the subscription is not
        // overwritten.
        isUnlockedSurvivorViews.Value = false;
        listener.AddNewSurvivorInfoStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        Views.Clear(survivorTypeViews, survivorRarityViews, weaponTypeViews);
        Views.Clear(isUnlockedSurvivorViews, isSavedSurvivorOnDefeatViews);
        Views.Clear(newExperienceViews, oldExperienceViews, oldLevelViews);
    }
}
