/*
 * Checks how the cache of pending impression events is kept in a file and emptied again. Add
 * creates events for a user, tests change them in place, and a second cache reading the same file
 * shows what was stored. Events leave through RemovePendingEvents, which takes away only what was
 * sent. Damaged files and values that would break the line format must end in warnings, not
 * exceptions.
 */
namespace Parley.Tests;

public class ImpressionEventCacheTests
{
    [Fact]
    public void TheFileBringsEverythingBackButTheAddresses()
    {
        using var run = new ParleyRun();
        var file = Path.Combine(EngineApplication.DataFolder, "events.idb");
        var cache = new ParleyInGameAdImpressionEventCache();
        cache.Init(file);
        // Load count and surface ID are changed after the event is made, so the file must take the
        // values it has when written.
        var first = Add(cache, "bob", "C1", "s1")!;
        (first.LoadCount, first.SurfaceId) = (2, "");
        first.ScreenTimes.Add(new(5, 9));
        Add(cache, "ann", "C2", null);
        // The cache holds the very object that Add returned, so changes made to it here reach the
        // file.
        Assert.Same(first, cache.PendingEventsByUserId["bob"][0]);
        cache.WritePendingEventsByUserIdToDisk();

        // A new cache has nothing in memory, so what it holds comes from the file.
        var copy = new ParleyInGameAdImpressionEventCache();
        copy.Init(file);

        var read = Assert.Single(copy.PendingEventsByUserId["bob"]);
        Assert.Equal(
            (first.EventId, "s1", "T", "", "C1", 2),
            (read.EventId, read.SessionId, read.TextureId, read.SurfaceId, read.CampaignId, read.LoadCount)
        );
        Assert.Equal([new(5, 9)], read.ScreenTimes);
        // The addresses passed by Add are not stored, so they come back as null.
        Assert.Null(read.ImpressionUrls);
        // A missing session is written like an empty one: null goes in, "" comes out.
        Assert.Equal("", Assert.Single(copy.PendingEventsByUserId["ann"]).SessionId);
        Assert.Matches("^7_[0-9A-Za-z]{32}$", read.EventId);
    }

    [Fact]
    public void WhatIsSeenWhileAnEventIsSentStaysForTheNextTime()
    {
        using var run = new ParleyRun();
        var cache = new ParleyInGameAdImpressionEventCache();
        cache.Init(Path.Combine(EngineApplication.DataFolder, "events.idb"));
        var pending = Add(cache, "bob", "C1", "s1")!;
        pending.ScreenTimes.Add(new(1, 2));
        // Stands for what was sent: the same event ID, but only the first screen time. The second
        // is added to the pending event after that.
        var sent = new ParleyInGameAdImpressionEvent(pending.EventId) { LoadCount = 0, ScreenTimes = [new(1, 2)] };
        pending.ScreenTimes.Add(new(3, 4));

        cache.RemovePendingEvents("bob", [sent]);

        // Of the two times (1, 2) goes and (3, 4) stays. The rest gets a new event ID, so it isn't
        // taken for the event already sent.
        Assert.Equal([new(3, 4)], Assert.Single(cache.PendingEventsByUserId["bob"]).ScreenTimes);
        Assert.NotEqual(sent.EventId, pending.EventId);
        // Once all of an event is sent it goes, and a user without events loses the entry as well.
        cache.RemovePendingEvents("bob", [pending]);
        Assert.Empty(cache.PendingEventsByUserId);
    }

    [Theory]
    [InlineData(
        "uid\tbob\neid\te1\nldc\tmany\nsct\t5\ncid\tC",
        "Incorrect load count string format: many|Incorrect screen time string format: 5",
        1
    )]
    [InlineData(
        "tid\tT\nuid\tbob\neid\te1\neid\te1\nnew\t1",
        "Ignoring line, because there is no current event.|Event ID e1 already encountered. Ignoring...|Incorrect event data line format: new\t1",
        1
    )]
    [InlineData("uid\neid\te1", "Incorrect user ID line format: uid", 0)]
    public void ADamagedFileCostsOnlyItsDamagedLines(string text, string warnings, int events)
    {
        // Lines are a tag, a tab and a value. In the first row two values can't be read, yet the
        // event stays. In the second, "tid" comes before any event, the repeated ID is dropped and
        // "new" is no known tag. In the third there is no user, so the event after it isn't kept.
        using var run = new ParleyRun();
        var file = Path.Combine(EngineApplication.DataFolder, "events.idb");
        File.WriteAllText(file, text);

        var cache = new ParleyInGameAdImpressionEventCache();
        cache.Init(file);

        Assert.Equal(warnings.Split('|'), run.Host.Log.Warnings.Select(entry => entry.Message));
        Assert.Equal(events, cache.PendingEventsByUserId.Values.Sum(list => list.Count));
    }

    [Fact]
    public void ALineBreakFromTheBackendWritesNoLinesOfItsOwn()
    {
        using var run = new ParleyRun();
        var cache = new ParleyInGameAdImpressionEventCache();
        cache.Init(Path.Combine(EngineApplication.DataFolder, "events.idb"));

        // The campaign holds a line break and what looks like a user line. Written as it is, it
        // would start a new user on reading, so the event is refused with one warning.
        Assert.Null(Add(cache, "bob", "C\nuid\tann", "s1"));
        Assert.Single(run.Host.Log.Warnings);
    }

    static ParleyInGameAdImpressionEvent? Add(
        ParleyInGameAdImpressionEventCache cache,
        string user,
        string campaign,
        string? session
    ) => cache.GetOrCreatePendingEvent(user, session, "T", "", "Board", campaign, "a.png", ["https://a"], 7);
}
