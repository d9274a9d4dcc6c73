/*
 * Drives state graph machines loaded from markup and checks where they end. One test sends events
 * to the Rating graph, runs a number of frames, then compares the state, the fade's alpha, the
 * target's visibility and a global variable. The other loads graphs with a fault in them and
 * expects one error message. Each case starts from its own Load, so the graph begins in its start
 * state.
 */
namespace DioramaEngine.Tests;

public sealed class StateGraphTests : InterfaceTest
{
    const string Rating = """
        <Object name="Rating">
          <Image name="Details"/>
          <StateGraphFSM>
            <Graph name="Power_Rating" start="Hidden">
              <Variable name="Sticky" value="false"/>
              <On event="Hide" go="Hidden"/>
              <State name="Expanded">
                <SetActive target="Details"/>
                <Send event="Stay" when="Sticky"/>
                <Fade alpha="1" time="0.2"/>
                <Wait time="1"/>
                <On go="Shrunk"/>
                <On event="Stay" go="Pinned"/>
              </State>
              <State name="Hidden"><Fade alpha="0"/><On event="Expand" go="Expanded"/></State>
              <State name="Shrunk"><SetActive target="Details" active="false"/><Set variable="Last" global="true"/></State>
              <State name="Pinned"/>
            </Graph>
          </StateGraphFSM>
        </Object>
        """;

    [Theory]
    [InlineData("Nothing", 1, false, "Hidden", 0)]
    [InlineData("Expand", 3, false, "Expanded", 0.75f)]
    [InlineData("Expand", 30, false, "Shrunk", 1)] // all actions have finished
    [InlineData("Expand Hide", 30, false, "Hidden", 0)] // a way out of every state
    [InlineData("Expand", 30, true, "Pinned", 0)] // the actions after the event don't run
    public void GoesFromStateToState(string events, int frames, bool sticky, string state, float alpha)
    {
        var root = Load(Rating);
        var machine = StateGraphFSM.Find(root, "Power_Rating")!;
        // Scaled time stands still, so "Expand" with 30 frames reaches Shrunk only if fades and
        // waits run on unscaled time.
        Time.Scale = 0;
        // Must come before the events: Expanded sends itself Stay only when Sticky is true. It
        // then goes to Pinned before its Fade starts, which is why alpha stays 0 in that row.
        if (sticky)
            machine.Variables.Set("Sticky", true);

        foreach (var name in events.Split(' '))
            machine.Send(name);
        Host.Run(frames);

        Assert.Equal(state, machine.State);
        Assert.Equal(alpha, root.Get<CanvasGroup>()!.Alpha, 0.01f);
        Assert.Equal(state != "Shrunk", Find<Image>("Details").SceneObject.ActiveSelf);
        // The Set action in Shrunk names no value and stores the graph's own object. The other
        // rows expect null, so globals must not outlive a case.
        Assert.Equal(state == "Shrunk" ? root : null, StateGraphGlobals.Get<SceneObject>("Last"));
        Assert.Equal(state == "Hidden", machine.CanLeaveBy("Expand"));
    }

    [Theory]
    [InlineData("<State name='A'><On go='A'/></State>", "goes round without end")]
    [InlineData("<State name='Open'><On event='x' go='Opn'/></State>", "no state 'Opn'. Did you mean 'Open'?")]
    [InlineData("<State name='A'><SetActive target='Gone'/></State>", "no object 'Gone'")]
    public void AFaultyGraphIsLoggedOnce(string states, string expected)
    {
        ExpectsErrors = true;
        Load($"<StateGraphFSM><Graph>{states}</Graph></StateGraphFSM>");

        // Several frames, so that an error repeated on each frame would break Assert.Single.
        Host.Run(frames: 3);

        Assert.Contains(expected, Assert.Single(Host.Log.Errors).Message);
    }
}
