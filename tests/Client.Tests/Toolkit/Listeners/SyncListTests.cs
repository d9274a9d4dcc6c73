/*
 * Drives the synchronising lists with small inputs and checks what they make, hand back and count.
 * Make, HandBack and CountChanged write short words into the shared calls list as they happen, so
 * one joined string proves both content and order. A plus marks a made object, a minus a returned
 * one and an equals sign a reported count.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SyncListTests : ICountListener
{
    readonly List<string> calls = [];

    [Theory]
    [InlineData("ab", "ab", "=2")]
    [InlineData("ab", "bc", "+c -a =2")] // all is made before anything is handed back
    [InlineData("ab", "", "-a -b =0")]
    [InlineData("", "aXa", "+a =1")] // filtered, and repeated
    public void ASyncMakesWhatIsNewAndHandsBackWhatIsGone(string before, string after, string expected)
    {
        var list = new SimpleSyncList<char, char>(Make, HandBack, char.IsLower) { CountListener = this };
        list.Sync(before);
        calls.Clear();

        list.Sync(after);

        Assert.Equal(expected, string.Join(' ', calls));
    }

    [Fact]
    public void AHeldObjectOutlivesChangesOfItsInput()
    {
        // The key is the first letter, so a2 finds the held a1 and makes nothing, while b1 is
        // handed back because no new input starts with b.
        var list = new SyncList<char, string, string>(input => input[0], (_, input) => input, calls.Add);
        list.Sync(["a1", "b1"]);
        list.Sync(["a2", "c2"]);

        Assert.Equal(["a1", "c2"], list.GetList());
        list.Clear();
        Assert.Equal(["b1", "a1", "c2"], calls);
    }

    [Theory]
    [InlineData("abcde", "abc end de null")]
    [InlineData("abcdef", "abc def null")] // the last page is full, so it doesn't meet the end
    public void PagesAreMadeOnRequest(string inputs, string expected)
    {
        var list = new PagedSyncList<char, char, char>(input => input, (_, id, _) => id, HandBack);
        list.OnEndOfList += () => calls.Add("end");
        list.Sync(inputs);

        // Three requests of three items: five inputs give abc, then de together with the end, then
        // null.
        for (var page = 0; page < 3; page++)
            calls.Add(list.FetchItems(3) is { } made ? string.Concat(made) : "null");

        Assert.Equal(expected, string.Join(' ', calls));
        list.Sync("axb");
        Assert.Equal(['x'], list.FetchItems(3));
    }

    [Fact]
    public void AnAsyncSyncWaitsForAllThatIsHeld()
    {
        var list = new SimpleAsyncSyncList<char, EmptyResult>(
            _ => EmptyResult.Instance,
            (id, _) => HandBack(id),
            char.IsLower,
            WaitFor
        );

        // The filter drops X, so nothing is held and there is no result to wait for.
        Assert.Null(list.Sync("X"));
        list.Sync("ab");
        // This sync first waits for the two results held so far, a and b, and only then hands back
        // a.
        list.Sync("bcd");
        Assert.True(list.Sync("")!.IsDone);

        Assert.Equal("wait2 -a wait3 -b -c -d", string.Join(' ', calls));

        IAsyncResult WaitFor(IAsyncResult[] results)
        {
            calls.Add($"wait{results.Length}");
            return EmptyResult.Instance;
        }
    }

    [Fact]
    public void EqualKeysKeepTheirOrder()
    {
        var list = new SortedAsyncSyncList<string>(id => id != "no", id => id.Length) { CountListener = this };

        list.Sync(["ccc", "b", "no", "a"]);

        Assert.Equal(["b", "a", "ccc"], list.OrderedItems);
        Assert.Equal(["=3"], calls);
    }

    void ICountListener.CountChanged(int value) => calls.Add($"={value}");

    char Make(char id)
    {
        calls.Add($"+{id}");
        return id;
    }

    void HandBack(char id) => calls.Add($"-{id}");
}
