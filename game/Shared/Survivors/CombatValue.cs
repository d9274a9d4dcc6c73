namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// A value of a survivor that acts through the weapon it holds. A link entity ties the two together and owns one
/// modifier on the weapon's stat.
/// </summary>
public abstract class CombatValue(CoreContext core, IMatcher<CoreEntity> value, IMatcher<CoreEntity> link)
{
    readonly IGroup<CoreEntity> links = core.GetGroup(link);

    public CoreContext Core => core;
    public IMatcher<CoreEntity> Value => value;

    public void Link(CoreEntity? survivor)
    {
        if (
            survivor is not null
            && value.Matches(survivor)
            && FindLink(survivor) is null
            && core.WeaponOf(survivor) is { IsDestroy: false } weapon
        )
            CreateLink(survivor, weapon);
    }

    public void Unlink(CoreEntity survivor)
    {
        if (FindLink(survivor) is { } found)
            Destroy(found);
    }

    public void UnlinkLostWeapons()
    {
        foreach (var each in links)
        {
            var (survivorId, weaponId) = GetEnds(each);
            if (core.TryGetEntityWithEquippedBy(survivorId)?.id != weaponId)
                Destroy(each);
        }
    }

    protected abstract void CreateLink(CoreEntity survivor, CoreEntity weapon);

    protected abstract (CoreEntityId Survivor, CoreEntityId Weapon) GetEnds(CoreEntity link);

    CoreEntity? FindLink(CoreEntity survivor)
    {
        foreach (var each in links)
        {
            if (GetEnds(each).Survivor == survivor.id)
                return each;
        }
        return null;
    }

    // The link is only marked here and destroyed later. Without its component, a new link can take its place at once.
    void Destroy(CoreEntity each)
    {
        each.RemoveComponent(link.indices[0]);
        each.IsDestroy = true;
    }
}
