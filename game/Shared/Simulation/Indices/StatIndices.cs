namespace Wrenfield.Dunmarrow.DMShared;

// The formula reads a stat's modifiers type by type.
public sealed partial class StatContext
{
    EntityIndex<StatEntity, (StatEntityId, StatModifierType)> modifiersByType = null!;

    public EntitySet<StatEntity> GetEntitiesWithStatModifier(StatEntityId target, StatModifierType type) =>
        modifiersByType.GetEntities((target, type));

    partial void AddCustomIndices()
    {
        modifiersByType = AddIndex(Contexts.StatCustomStatModifier, StatMatcher.StatModifier, e =>
            (e.StatModifier.target, e.StatModifier.type)
        );
    }
}
