/*
 * Builds a text dump of the scene objects, and offers buttons that write it to log.txt or throw an
 * exception. GenerateSceneDump walks down twice from the objects without a parent, first for names
 * and then for details. Dump recurses through the children, DumpBehaviour goes through a
 * behaviour's fields, and both pass values to DumpValue.
 */
using System.Reflection;
using System.Text;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Provokes an error, and writes down all that is in the scenes.</summary>
public sealed class Test : DioramaBehaviour
{
    const string Bar = "    |";

    static readonly string[] placement = ["position", "rotation", "lossyScale", "rect"];

    int random;

    /// <summary>All active objects, first by name alone and then with their behaviours and values.</summary>
    public static string GenerateSceneDump()
    {
        var dump = new StringBuilder();
        // Made a list because both passes below go through it.
        var roots = SceneObject.All().Where(found => found.Transform.Parent is null).ToList();
        dump.Append("Hierarchy\n=========\n");
        foreach (var root in roots)
            Dump(dump, root, "|", hasDetails: false);
        dump.Append("\n\nDetailed dump\n=============\n");
        // These two roots still appear in the hierarchy above, but their whole subtrees are left
        // out here.
        foreach (var root in roots.Where(root => root.Name is not ("Dunmarrow Client" or "Dunmarrow Simulation")))
            Dump(dump, root, "|", hasDetails: true);
        return dump.ToString();
    }

    protected override void OnStart()
    {
        if (SceneObject.FindAll<CrashReports>() is [])
            Log.Warning("No scene has an object that takes reports.");
    }

    protected override void OnUpdate()
    {
        // With samples spread evenly from 0 to 1, about one frame in 400 logs: 2.5 rounds to the
        // even 2, so samples up to 0.0025 pass the test.
        random = (int)MathF.Round(EngineRandom.Shared.NextSingle() * 1000, MidpointRounding.ToEven);
        if (random <= 2)
            Log.Info($"Test for some logging {Time.Delta}");
    }

    protected override void OnGui()
    {
        if (Button("TestSceneDump", 330))
            File.WriteAllText("log.txt", GenerateSceneDump());
        // Nothing here catches this, so it reaches whatever calls OnGui.
        if (Button("Soft Error", 220))
            throw new NullReferenceException("Soft Error");
    }

    static bool Button(string text, int left)
    {
        using var place = Gui.Area(text, new(left, 0, 100, 50));
        return Gui.Button(text);
    }

    static void Dump(StringBuilder dump, SceneObject found, string indent, bool hasDetails)
    {
        if (hasDetails)
            dump.Append(indent).Append('\n');
        dump.Append(indent).Append("--").Append(found.Name).Append('\n');
        if (hasDetails)
        {
            // Children get another Bar below, so the detailed pass indents by two bars per level
            // and the plain pass by one.
            indent += Bar;
            foreach (var behaviour in found.GetInChildren(new List<DioramaBehaviour>()))
                DumpBehaviour(dump, behaviour, indent);
            foreach (var property in found.Transform.GetType().GetProperties())
            {
                // Compared by name before reading, so the getters of other properties never run.
                if (placement.Contains(property.Name, StringComparer.OrdinalIgnoreCase))
                    DumpValue(dump, property.Name, () => property.GetValue(found.Transform), indent);
            }
        }
        foreach (var child in found.Transform.Children.ToArray())
            Dump(dump, child.SceneObject, indent + Bar, hasDetails);
    }

    static void DumpBehaviour(StringBuilder dump, DioramaBehaviour behaviour, string indent)
    {
        dump.Append(indent).Append("-- ").Append(behaviour).Append('\n');
        // Private fields that a base class declares aren't returned for a derived type.
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var field in behaviour.GetType().GetFields(all))
            DumpValue(dump, field.Name, () => field.GetValue(behaviour), indent);
    }

    /// <summary>
    /// Takes a delegate instead of a value, so that a getter that throws does so inside the try and
    /// costs one entry, not the dump. A null value writes no line at all.
    /// </summary>
    static void DumpValue(StringBuilder dump, string name, Func<object?> read, string indent)
    {
        string? text;
        try
        {
            text = read()?.ToString();
        }
        catch (Exception)
        {
            text = "(n/a)";
        }
        if (text is not null)
            dump.Append(indent)
                .Append("       ")
                .Append(name)
                .Append('=')
                .Append(text.Replace("\n", $"\n{indent}         "))
                .Append('\n');
    }
}
