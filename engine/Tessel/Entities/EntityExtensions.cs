/*
 * Copies components between entities by reflection, and unwraps a collection that must hold
 * exactly one entity.
 */
namespace Tessel;

public static class PublicMemberInfoEntityExtension
{
    /// <summary>Gives the target shallow copies of the listed components; of all, if none is listed.</summary>
    public static void CopyTo(this IEntity entity, IEntity target, bool replaceExisting = false, params int[] indices)
    {
        // An empty array counts as no list, so a computed selection that turns out empty copies
        // everything.
        foreach (var index in indices.Length == 0 ? entity.GetComponentIndices() : indices)
        {
            var original = entity.GetComponent(index);
            var type = original.GetType();
            // This may be a pooled object with old values, which the two loops below overwrite.
            var copy = target.CreateComponent(index, type);
            foreach (var field in type.GetFields().Where(field => !field.IsStatic))
                field.SetValue(copy, field.GetValue(original));
            foreach (var property in type.GetProperties().Where(property => property.CanRead && property.CanWrite))
                property.SetValue(copy, property.GetValue(original));

            // AddComponent throws if the target already has the component; copies made for earlier
            // indices stay.
            if (replaceExisting)
                target.ReplaceComponent(index, copy);
            else
                target.AddComponent(index, copy);
        }
    }
}

public static class CollectionExtension
{
    public static TEntity SingleEntity<TEntity>(this IReadOnlyCollection<TEntity> collection)
        where TEntity : IEntity =>
        collection.Count == 1 ? collection.First() : throw new SingleEntityException(collection.Count);
}
