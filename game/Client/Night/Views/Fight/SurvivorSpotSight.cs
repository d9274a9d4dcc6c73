/*
 * Fills a line with the attack outline that the dragged guard would have on this spot. All the
 * work happens once on enabling, so a later change of guard or weapon shows only after the object
 * is enabled again.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Draws what the guard who is being dragged would see from the spot below him.</summary>
public sealed class SurvivorSpotSight : DioramaBehaviour
{
    static readonly AttackRangeService ranges = new();

    CoreEntityStateView Marker => field ??= GetInParents<CoreEntityStateView>()!;
    LineRenderer Line => field ??= Get<LineRenderer>()!;

    protected override void OnEnable()
    {
        var (core, meta) = (ViewContexts.Core, ViewContexts.Meta);
        // Cleared before the checks, so that a missing spot, drag, guard or weapon leaves no
        // outline from the last time.
        Line.Points.Clear();
        if (
            core.TryGetEntityWithId(Marker.RawValue) is not { HasSurvivorSpot: true } spot
            || core.GetGroup(CoreMatcher.DraggedSurvivor).FirstOrDefault() is not { } drag
            || core.TryGetEntityWithSurvivor(drag.DraggedSurvivor.SurvivorId) is not { } guard
            || core.WeaponOf(guard) is not { HasWeapon: true } weapon
        )
            return;

        var cone = ranges.CalculateRangeShape(
            core,
            meta,
            Singletons.BonusesService,
            spot,
            weapon.Weapon.Range,
            spot.SurvivorSpotAttackRangeMultiplier.Value,
            spot.SurvivorSpot.ViewAngle
        );
        // The spot's view offset and transform together carry the calculated shape to its place on
        // the board.
        var stance = Transform2D.CreateTranslation(spot.SurvivorSpot.ViewOffset) * spot.Transform.Value;
        ShapeOutline.Draw(cone.Transform(stance), Line.Points);
    }
}
