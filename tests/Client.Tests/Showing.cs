namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Finds what a host shows, and puts single views beside it.</summary>
static class Showing
{
    public static T Load<T>(string xml)
        where T : class => EngineHost.Current.Load(Template.Parse(xml)).GetInChildren<T>(includeInactive: true)!;

    public static T New<T>()
        where T : DioramaBehaviour, new() => new SceneObject().Add<T>();

    /// <summary>Returns the only active object of that type.</summary>
    public static T One<T>()
        where T : class => Assert.Single(SceneObject.FindAll<T>());

    /// <summary>Returns the active objects of that type, in the order of the tree.</summary>
    public static List<T> All<T>(this SceneElement root)
        where T : class => root.GetInChildren(new List<T>());

    /// <summary>The texts of its labels. None may be a key, an id, a class name or an unfilled pattern.</summary>
    public static List<string> RealTexts(this SceneElement root)
    {
        var texts = root.All<Label>().ConvertAll(label => label.Text);
        Assert.All(texts, text => Assert.DoesNotMatch(@"\w_\w|json/|\{\d|^\w*[a-z][A-Z]\w*$", text));
        return texts;
    }

    public static string Toast => One<ToastView>().label.Text;

    /// <summary>A graph whose state is the last of these events.</summary>
    public static string GraphOf(string name, params string[] events) =>
        $"""
            <StateGraphFSM name="{name}"><Graph><State name="Listener"/>
              {string.Concat(events.Select(one => $"""<State name="{one}"/><On event="{one}" go="{one}"/>"""))}
            </Graph></StateGraphFSM>
            """;

    extension(TestClient client)
    {
        /// <summary>Puts a layout on the canvas of the running game, for views that no screen has.</summary>
        public T Stage<T>(string xml)
            where T : class =>
            Template
                .Parse(xml)
                .Instantiate(OverlayUICanvas.Instance!.Transform)
                .GetInChildren<T>(includeInactive: true)!;

        public T Stage<T>()
            where T : class => client.Stage<T>($"<{typeof(T).Name}/>");
    }
}
