namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Puts single views into a host, beside whatever it shows.</summary>
static class Showing
{
    public static T Load<T>(string xml)
        where T : class => EngineHost.Current.Load(Template.Parse(xml)).GetInChildren<T>(includeInactive: true)!;

    public static T New<T>()
        where T : DioramaBehaviour, new() => new SceneObject().Add<T>();

    /// <summary>The active ones, in the order of the tree.</summary>
    public static List<T> All<T>(this SceneElement root)
        where T : class => root.GetInChildren(new List<T>());

    public static string Toast => SceneObject.FindAll<ToastView>().Single().label.Text;

    /// <summary>The one action of that kind that a view has asked for. It is taken out of the queue.</summary>
    public static T TakeAction<T>()
        where T : class, IComponent
    {
        var action = DioramaContexts
            .SharedInstance.Action.GetEntities()
            .Single(each => !each.IsDisabled && each.GetComponents().OfType<T>().Any());
        action.IsDisabled = true;
        return action.GetComponents().OfType<T>().Single();
    }
}
