namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Puts views that no screen has into a running game.</summary>
static class Staging
{
    /// <summary>A graph whose state is the last of these events.</summary>
    public static string GraphOf(string name, params string[] events) =>
        $"""
            <StateGraphFSM name="{name}"><Graph><State name="Listener"/>
              {string.Concat(events.Select(one => $"""<State name="{one}"/><On event="{one}" go="{one}"/>"""))}
            </Graph></StateGraphFSM>
            """;

    extension(TestClient client)
    {
        public T Stage<T>(string xml)
            where T : class =>
            Template
                .Parse(xml)
                .Instantiate(OverlayUICanvas.Instance!.Transform)
                .GetInChildren<T>(includeInactive: true)!;

        public T Stage<T>()
            where T : class => client.Stage<T>($"<{typeof(T).Name}/>");

        /// <summary>The one action that the gesture asks for. It is taken away before the game sees it.</summary>
        public TResult Asked<TResult>(Action gesture, Func<ActionEntity, TResult> read)
        {
            var before = client.Actions.GetEntities().ToHashSet();
            gesture();
            var action = Assert.Single(client.Actions.GetEntities().Except(before));
            var result = read(action);
            action.Destroy();
            return result;
        }

        public void AssertAsksNothing(Action gesture)
        {
            var before = client.Actions.GetEntities().Length;
            gesture();
            Assert.Equal(before, client.Actions.GetEntities().Length);
        }
    }
}
