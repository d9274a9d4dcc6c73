/*
 * Lets the player open the weapon details for a type, pick a category and handle single weapons in
 * a sorted list. Clicks only create actions or commands; the views change later, when listeners
 * report new state. The two group views hand added and removed entity ids to their base class, and
 * an item listens to the UI entity of its own identifier. A weapon item goes one step further and
 * also follows the meta entity that its UI entity names.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A button for each type of weapon.</summary>
public sealed class WeaponMenuUI : DioramaBehaviour
{
    public void OpenDetailsForMelee() => OpenWeaponDetails(WeaponType.Melee);

    public void OpenDetailsForPistol() => OpenWeaponDetails(WeaponType.Pistol);

    public void OpenDetailsForFlamethrower() => OpenWeaponDetails(WeaponType.Flamethrower);

    public void OpenDetailsForShotgun() => OpenWeaponDetails(WeaponType.Shotgun);

    public void OpenDetailsForSniper() => OpenWeaponDetails(WeaponType.Sniper);

    public void OpenDetailsForHeavy() => OpenWeaponDetails(WeaponType.Heavy);

    public void OpenDetailsForAssault() => OpenWeaponDetails(WeaponType.Assault);

    public void OpenDetailsForLauncher() => OpenWeaponDetails(WeaponType.Launcher);

    /// <summary>
    /// The button methods above all end here, and a further weapon type needs one more of them to
    /// get its button. The call only files a request, so the page opens when the state answers it.
    /// </summary>
    [SceneIgnore]
    public void OpenWeaponDetails(WeaponType weaponType) =>
        NewAction().AddOpenWeaponDetailsForWeaponTypeAction(weaponType);
}

/// <summary>
/// The page of weapons beside that of the survivors. It follows the weapon details, which other screens can open too.
/// </summary>
public sealed class WeaponDetailsPageUI : UIListenerBaseBehaviour, IWeaponDetailsWindowContextStateListener
{
    public BoolViews isOpenViews = new();

    public void ShowWeapons()
    {
        // The page opens on the type that the selected survivor can equip, or on pistols when no
        // survivor is selected.
        var survivor = Singletons.SurvivorService.GetSelectedSurvivorTemplate(Meta);
        var type = survivor is null
            ? WeaponType.Pistol
            : Singletons
                .BalanceValuesProvider.GetSurvivor(survivor.SurvivorTemplate.TemplateId)
                .meta.equippableWeaponType;
        NewAction().AddOpenWeaponDetailsForWeaponTypeAction(type);
    }

    public void ShowSurvivors()
    {
        // The request to go back to the survivors is made before the one to close. isOpenViews is
        // left alone, because IsWeaponDetailsWindowChanged sets it once the window state has
        // changed.
        NewAction().IsWeaponDetailsBackToSurvivorDetailsAction = true;
        NewAction().IsCloseWeaponDetailsAction = true;
    }

    public void IsWeaponDetailsWindowChanged(bool newValue) => isOpenViews.Value = newValue;

    protected override void BeforeInitialize() => isOpenViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddWeaponDetailsWindowContextStateListener(this);
}

public sealed class WeaponDetailsCategoryMenuUI
    : UIEntityGroupStateView<WeaponDetailsCategoryMenuItemUI>,
        IWeaponDetailsTypeCategoryMenuItemUIEventListener
{
    public Transform? itemParent;

    /// <summary>
    /// Without an itemParent the items go under the parent that the base class uses.
    /// </summary>
    protected override Transform UseAsParent => itemParent ?? base.UseAsParent;

    /// <summary>
    /// One event serves both additions and removals, so the ids alone do not tell which of the two
    /// took place.
    /// </summary>
    public void WeaponDetailsTypeCategoryMenuItemUIAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.WeaponDetailsTypeCategoryMenuItemUI;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddWeaponDetailsTypeCategoryMenuItemUIEventListener(this);
}

public sealed class WeaponDetailsCategoryMenuItemUI
    : UISortedEntityStateView<WeaponDetailsCategoryMenuItemUI>,
        IWeaponDetailsTypeCategoryMenuItemUIStateListener,
        IWeaponDetailsSelectedTypeCategoryMenuItemUIStateListener
{
    public StringViews weaponTypeViews = new();
    public BoolViews selectedViews = new();

    WeaponType weaponType;

    [SceneIgnore]
    public WeaponType WeaponType
    {
        get => weaponType;
        set
        {
            // CompareTo reads the field, so it must hold the new type before UpdateSorting runs.
            weaponType = value;
            UpdateSorting();
        }
    }

    public void OnClick() => NewAction().AddSelectWeaponDetailsCategoryItemAction(RawValue);

    /// <summary>
    /// Subtracting enum values gives an int, so the categories stand in the order of the enum's
    /// numbers, lowest first.
    /// </summary>
    public override int CompareTo(WeaponDetailsCategoryMenuItemUI other) => weaponType - other.weaponType;

    public void WeaponDetailsTypeCategoryMenuItemUIChanged(WeaponType newType)
    {
        // Setting the property rather than the field also sorts the item anew.
        WeaponType = newType;
        weaponTypeViews.Value = newType.ToString();
    }

    public void WeaponDetailsTypeCategoryMenuItemUIRemoved() => weaponTypeViews.Clear();

    public void IsWeaponDetailsSelectedTypeCategoryMenuItemUIChanged(bool newValue) => selectedViews.Value = newValue;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddWeaponDetailsTypeCategoryMenuItemUIStateListener(identifier, this);
        listener.AddWeaponDetailsSelectedTypeCategoryMenuItemUIStateListener(identifier, this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}

public sealed class WeaponDetailsListUI
    : UIEntityGroupStateView<WeaponDetailsMenuItemUI>,
        IWeaponDetailsMenuItemUIEventListener
{
    public void WeaponDetailsMenuItemUIAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.WeaponDetailsMenuItemUI;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddWeaponDetailsMenuItemUIEventListener(this);
}

/// <summary>A weapon of the shown type. One that nobody owns yet shows the quality that it comes with.</summary>
public sealed class WeaponDetailsMenuItemUI
    : UISortedEntityStateView<WeaponDetailsMenuItemUI>,
        IWeaponDetailsMenuItemUIStateListener,
        IWeaponStateListener,
        IWeaponTemplateStateListener,
        ITotalWeaponLevelStateListener,
        IMetaPowerRatingStateListener,
        IEquippedByStateListener,
        IWeaponUpgradeCostsStateListener,
        IMaxWeaponUpgradeLevelStateListener,
        Listener.Meta.ISelectedStateListener
{
    public StringViews templateIdViews = new();
    public BoolViews isUnlockedViews = new();
    public IntViews qualityViews = new();
    public BoolViews isLoadedViews = new();
    public IntViews powerRatingViews = new();
    public StringViews survivorTemplateIdViews = new();
    public CostsViews upgradeCostsViews = new();
    public BoolViews isAtLastLevelViews = new();
    public BoolViews selectedViews = new();
    public UpgradeWeaponButton upgradeWeaponButton = new();

    /// <summary>
    /// The weapon that clicks and dismantling refer to. It is Empty once the UI entity has lost its
    /// target.
    /// </summary>
    MetaEntityId metaTargetId;
    int powerRating;
    /// <summary>
    /// The highest upgrade level, kept because the current level may be reported after it and is
    /// then compared with it.
    /// </summary>
    int lastLevel;

    [SceneIgnore]
    public int PowerRating
    {
        get => powerRating;
        set
        {
            powerRating = value;
            UpdateSorting();
        }
    }

    public void FinishedLoading() => isLoadedViews.Value = true;

    public void OnClick() => NewCommand().AddSelectMetaCommand(metaTargetId);

    public void UpgradeWeapon() => upgradeWeaponButton.UpgradeWeapon();

    public void OnDismantleClicked() => NewAction().AddDismantleWeaponAction(metaTargetId);

    /// <summary>
    /// The operands are swapped to sort downwards: 300 against 120 gives a negative result, so the
    /// stronger weapon comes first.
    /// </summary>
    public override int CompareTo(WeaponDetailsMenuItemUI other) => other.powerRating.CompareTo(powerRating);

    public void WeaponDetailsMenuItemUIChanged(MetaEntityId newTarget)
    {
        // The same item can be pointed at another weapon, so the id and the meta listeners change
        // together. A new meta state interface on this class needs its own line here, or its
        // handlers do not follow the target.
        metaTargetId = newTarget;
        listener?.ReplaceWeaponStateListener(newTarget, this);
        listener?.ReplaceWeaponTemplateStateListener(newTarget, this);
        listener?.ReplaceTotalWeaponLevelStateListener(newTarget, this);
        listener?.ReplaceMetaPowerRatingStateListener(newTarget, this);
        listener?.ReplaceEquippedByStateListener(newTarget, this);
        listener?.ReplaceWeaponUpgradeCostsStateListener(newTarget, this);
        listener?.ReplaceMaxWeaponUpgradeLevelStateListener(newTarget, this);
        listener?.ReplaceSelectedStateListener(newTarget, this);
    }

    public void WeaponDetailsMenuItemUIRemoved()
    {
        // Only the target and the listening end here. The views keep their values until their own
        // handlers or CleanUp clear them.
        metaTargetId = MetaEntityId.Empty;
        listener?.StopListening(this);
    }

    public void WeaponChanged(WeaponId newValue)
    {
        // Having a weapon state is what marks the weapon as owned. It also brings the WeaponId
        // that the upgrade button needs, which is not the MetaEntityId used for clicks.
        isUnlockedViews.Value = true;
        upgradeWeaponButton.Refresh(newValue);
    }

    public void WeaponRemoved() { }

    public void WeaponTemplateChanged(TemplateId newValue)
    {
        templateIdViews.Value = newValue.value;
        // An owned weapon gets its quality from TotalWeaponLevelChanged. Without this check, a
        // template reported later would overwrite that level with the quality from the balance
        // data.
        if (!isUnlockedViews.Value)
            qualityViews.Value = Singletons.BalanceValuesProvider.GetWeapon(newValue).quality;
    }

    public void WeaponTemplateRemoved() { }

    public void TotalWeaponLevelChanged(int newValue)
    {
        qualityViews.Value = newValue;
        // Level and maximum can be reported in either order, so both handlers make this
        // comparison. Level 4 of 5 gives false, level 5 of 5 gives true.
        isAtLastLevelViews.Value = newValue == lastLevel;
    }

    public void TotalWeaponLevelRemoved() { }

    public void MaxWeaponUpgradeLevelChanged(int newValue)
    {
        lastLevel = newValue;
        isAtLastLevelViews.Value = qualityViews.Value == lastLevel;
    }

    public void MaxWeaponUpgradeLevelRemoved() { }

    public void WeaponUpgradeCostsChanged(int newLevel, Costs newCosts) => upgradeCostsViews.Value = newCosts;

    public void WeaponUpgradeCostsRemoved() => upgradeCostsViews.Clear();

    /// <summary>
    /// The event names the entity of the survivor who carries the weapon, and the view needs the
    /// template id, so the entity is looked up first.
    /// </summary>
    public void EquippedByChanged(MetaEntityId newValue) =>
        survivorTemplateIdViews.Value = Meta.GetEntityWithId(newValue).SurvivorTemplate.TemplateId.value;

    public void EquippedByRemoved() => survivorTemplateIdViews.Clear();

    public void IsSelectedChanged(bool newValue) => selectedViews.Value = newValue;

    /// <summary>
    /// The cast drops the fraction, so 152.9 is both shown and sorted as 152. The assignment to
    /// PowerRating also triggers the sorting.
    /// </summary>
    public void MetaPowerRatingChanged(float newValue) => PowerRating = powerRatingViews.Value = (int)newValue;

    public void MetaPowerRatingRemoved()
    {
        powerRatingViews.Clear();
        // A weapon without a rating sorts as 0, behind those with a positive one.
        PowerRating = 0;
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddWeaponDetailsMenuItemUIStateListener(identifier, this);

    protected override void CleanUp() => Views.ClearAllOf(this);
}

/// <summary>How strong a weapon of this template is before any upgrade.</summary>
public sealed class WeaponBalanceValuesView : TemplateIdView
{
    public IntViews powerRatingViews = new();

    protected override void Show()
    {
        // An empty id skips the lookup. The null then runs through the lines below and ends as a
        // rating of 0.
        var weapon = Value.IsEmpty()
            ? null
            : Singletons.BalanceValuesProvider.TryGetDocument<WeaponBalanceValues>(Value);
        var ratings = weapon?.powerRating?.weaponLevelPowerRatings ?? [];
        // Quality counts from 1 and the list from 0, so quality 3 reads index 2. A missing weapon
        // gives index -1, which ElementAtOrDefault answers with 0, as it does for a quality beyond
        // the end of the list.
        powerRatingViews.Value = ratings.ElementAtOrDefault((weapon?.quality ?? 0) - 1);
    }
}
