/*
 * Checks the interface that is built in code, where OnGui calls the controls and each call returns
 * the present value or whether it was pressed. Small behaviours at the end of the class hold the
 * state and store what the calls return; the tests tap controls by their ids and read that state.
 * An id is made of the window's title, the control's text or the label before it in its row, and
 * its kind. Controls exist only after OnGui has run, so frames go by before the first tap.
 */
using System.Numerics;

namespace DioramaEngine.Tests;

public sealed class GuiTests : InterfaceTest
{
    [Fact]
    public void ControlsAnswerToPressesAndTypingUntilTheirWindowCloses()
    {
        var panel = new SceneObject("Panel").Add<Panel>();
        Host.Run(frames: 2);

        Tap("Tools.Add.button");
        Tap("Tools.Add.button");
        Tap("Tools.Wide.toggle");
        Tap("Tools.Name.field");
        Host.Input.Type("Bo7b");
        Host.Run(frames: 2);
        // A tap meets the slider in its middle, which is 5 on a range from 0 to 10.
        Tap("Tools.Level.slider");
        Tap("Tools.Notes.textarea");
        Host.Input.Type("Up");
        Host.Input.KeyDown(Key.Enter);
        Host.Run(frames: 2);
        Host.Input.Type("and away");
        Host.Run(frames: 2);

        Assert.Equal((2, true, "Bob"), (panel.Count, panel.IsWide, panel.Text));
        Assert.Equal((5, "Up\nand away"), (panel.Level, panel.Notes));
        // The field must also show what the panel made of the text, without the 7.
        Assert.Equal("Bob", Find<InputField>("Field").Text);
        // The second button with the same text gets a 2 in its id; it adds 10 to the 2 counted so
        // far.
        Tap("Tools.Add 2.button");
        Assert.Equal(12, panel.Count);

        panel.Enabled = false;
        Host.Step();
        Assert.Null(ControlIds.Find("Tools.Add.button"));
    }

    [Fact]
    public void AListThatHasMovedOnDoesntTakeItsNeighboursPress()
    {
        var list = new SceneObject("List").Add<MovingList>();
        Host.Run(frames: 2);

        var second = ControlIds.PressPoint(ControlIds.Find("List.b.button")!)!.Value;
        Host.Input.Press(second);
        Host.Step();
        Host.Input.Release(second);
        // The list moves up between press and release, so c now lies where b was pressed. Neither
        // may count as pressed.
        list.Items.RemoveAt(0);
        Host.Step();

        Assert.Null(list.Pressed);
        Tap("List.c.button");
        Assert.Equal("c", list.Pressed);
    }

    [Fact]
    public void AWindowWorksWhileTheRestOfTheInterfaceIsOff()
    {
        var panel = new SceneObject("Panel").Add<Panel>();
        Load("<Notes name='Menu'><Button name='Game' anchor='bottom-right' click='Add(pressed)'/></Notes>");
        Host.Run(frames: 2);
        EventSystem.Current.Enabled = false;

        // With the event system off, the game's own button has no point to press, while the window
        // still answers.
        Assert.Null(ControlIds.PressPoint(ControlIds.Find("Menu.Game.button")!));
        Tap("Tools.Add.button");

        Assert.Equal(1, panel.Count);
    }

    [Fact]
    public void APageScrollsAndTellsHowFar()
    {
        var page = new SceneObject("Page").Add<LongPage>();
        Host.Run(frames: 2);

        // At scale 2 the window covers 600 by 400 pixels from the top left, and y counts from the
        // bottom, so this point is inside.
        Host.Input.Move(new(300, 500));
        Host.Input.Scroll(new(0, -2));
        Host.Run(frames: 30);
        // The wheel moves 180 pixels, which are 90 units at this scale.
        Assert.Equal(90, page.Position.Y, 0.1f);

        // A position set from outside must be taken over by the view, so that the first button can
        // be reached again.
        page.Position = default;
        Host.Run(frames: 2);
        Assert.Equal(0, page.Position.Y);
        Assert.NotNull(ControlIds.PressPoint(ControlIds.Find("Page.0.button")!));
    }

    sealed class Panel : DioramaBehaviour
    {
        public int Count { get; private set; }
        public bool IsWide { get; private set; }
        public string Text { get; private set; } = "";
        public int Level { get; private set; }
        public string Notes { get; private set; } = "";

        protected override void OnGui()
        {
            using var window = Gui.Window("Tools", new(0, 0, 400, 300));
            if (Gui.Button("Add"))
                Count++;
            IsWide = Gui.Toggle("Wide", IsWide);
            using (Gui.Row())
            {
                Gui.Label("Name");
                // The filtered text is passed in again the next time, so "Bo7b" becomes "Bob" in
                // the field too.
                Text = string.Concat(Gui.TextField(Text).Where(char.IsLetter));
            }
            using (Gui.Row())
            {
                Gui.Label("Level");
                Level = (int)MathF.Round(Gui.Slider(Level, 0, 10));
            }
            using (Gui.Row())
            {
                Gui.Label("Notes");
                Notes = Gui.TextArea(Notes);
            }
            if (Gui.Button("Add"))
                Count += 10;
        }
    }

    sealed class MovingList : DioramaBehaviour
    {
        public List<string> Items { get; } = ["a", "b", "c"];
        public string? Pressed { get; private set; }

        protected override void OnGui()
        {
            using var window = Gui.Window("List", new(0, 0, 400, 300));
            // Find stops at the first button that was pressed; without one, the earlier choice
            // stays.
            Pressed = Items.Find(item => Gui.Button(item)) ?? Pressed;
        }
    }

    sealed class LongPage : DioramaBehaviour
    {
        public Vector2 Position { get; set; }

        protected override void OnGui()
        {
            Gui.Scale = new(2);
            using var window = Gui.Window("Page", new(0, 0, 300, 200));
            // A property can't be passed by reference, so the view works on a local copy that is
            // written back.
            var position = Position;
            using (Gui.ScrollView(ref position))
            {
                for (var i = 0; i < 50; i++)
                    Gui.Button($"{i}");
            }
            Position = position;
        }
    }
}
