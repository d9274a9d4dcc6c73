/*
 * Writes the entities of a core context as indented text, reading their components through
 * reflection. Provide ignores its title and message and hands the shared core context to
 * ProvideContextData, which also accepts a context from any other caller.
 */
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Gives all that is in the village, entity by entity. That is much, so reports do without it for now.</summary>
public sealed class TesselReportProvider : ReportProvider
{
    public static string ProvideContextData(CoreContext context)
    {
        var (body, components) = (new StringBuilder(), 0);
        foreach (var entity in context.GetEntities())
        {
            body.Append(CultureInfo.InvariantCulture, $"\r\n\r\nEntity #{entity.creationIndex}");
            foreach (var component in entity.GetComponents())
            {
                components++;
                body.Append("\r\n\t").Append(component.GetType().Name);
                // Properties and private fields don't appear, and a null value leaves nothing
                // after the colon.
                foreach (var field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
                    body.Append("\r\n\t\t").Append(field.Name).Append(": ").Append(field.GetValue(component));
            }
        }
        // The header is put together last because the component count is known only after the
        // loops.
        return $"CoreContext, Entities: {context.count}, Components: {components}{body}";
    }

    public override bool IsUsedFor(bool isAutomatic) => false;

    public override string Provide(string title, string message) => ProvideContextData(Singletons.ECS.Contexts.core);
}
