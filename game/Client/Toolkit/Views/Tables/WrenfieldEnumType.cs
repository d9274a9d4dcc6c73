/*
 * Turns the name of an enumeration into its type, on first use and by searching the namespaces and
 * assemblies of two known types.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An enumeration of the game, by its full name or by its name alone.</summary>
public sealed class WrenfieldEnumType
{
    public string EnumTypeFullName = "";

    public Type? EnumType
    {
        // Just a found type is remembered; after a failure each read searches again.
        get => field ??= Find(EnumTypeFullName);
        set => (field, EnumTypeFullName) = (value, value?.FullName ?? "");
    }

    [SceneParser]
    public static WrenfieldEnumType Parse(string name) => new() { EnumTypeFullName = name };

    public static Type? Find(string? name)
    {
        foreach (var neighbour in (ReadOnlySpan<Type>)[typeof(ResourceType), typeof(WrenfieldEnumType)])
        {
            // A name without a dot gets the neighbour's namespace, while one with a dot is taken
            // as complete.
            var fullName = name?.Contains('.') == true ? name : $"{neighbour.Namespace}.{name}";
            if (neighbour.Assembly.GetType(fullName) is { IsEnum: true } found)
                return found;
        }
        return null;
    }
}
