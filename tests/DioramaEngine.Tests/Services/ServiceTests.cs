/*
 * Exercises the engine's services around a program's run: preferences, memory warnings, the folder
 * lock, crash notes, opening addresses, web requests and awaited code. NewRun starts a headless
 * host on the test's temporary folder, so calling it again acts as the next start of the same
 * program. Web tests play the server themselves through a listener on the loopback address, while
 * the host runs frames until the request is done.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace DioramaEngine.Tests.Services;

public sealed class ServiceTests : IDisposable
{
    readonly TestFolder data = new();

    [Fact]
    public void PreferencesOutlastTheRunAndKeepTheirKind()
    {
        string id;
        // Save isn't called in this block, so disposing the host has to write the preferences.
        using (NewRun())
        {
            id = DeviceInfo.Id;
            Preferences.SetInt("level", 3);
            Preferences.SetFloat("volume", 2);
            Preferences.SetString("name", "Ada");
            Preferences.Delete("name");
        }

        using var second = NewRun();
        Assert.Equal(
            (id, 3, 2f, false),
            (DeviceInfo.Id, Preferences.GetInt("level"), Preferences.GetFloat("volume"), Preferences.Has("name"))
        );
        // The value was stored as a float, so asking for an int gives the fallback and not a
        // converted 2.
        Assert.Equal(-1, Preferences.GetInt("volume", -1));
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{ "level": { "int": 3""")]
    [InlineData("""{ "level": null }""")]
    [InlineData("[1]")]
    public void BrokenPreferencesAreKeptAside(string text)
    {
        // Must be written before the run starts, so that the run finds it as its stored
        // preferences.
        data.Write("preferences.json", text);
        using var host = NewRun();

        // Reading falls back to 0 and the sum is 1, which shows that preferences stay usable after
        // the broken file was put aside.
        Preferences.SetInt("level", Preferences.GetInt("level") + 1);
        Preferences.Save();

        Assert.Equal(1, Preferences.GetInt("level"));
        Assert.Equal(text, File.ReadAllText(data["preferences.json.bad"]));
        Assert.Single(host.Log.Entries);
    }

    [Fact]
    public void AFullMemoryIsReportedOnceUntilThereWasEnough()
    {
        using var host = NewRun();
        var (load, reports) = (0.0, new List<double>());
        // The watch asks this function at every look, so changing the variable changes the
        // measured load.
        var memory = new MemoryWatch(() => load);
        EngineApplication.LowMemory += () => reports.Add(load);

        foreach (var next in (double[])[0.9, 1, 1.1, 0.97, 1, 0.9, 1.2])
        {
            load = next;
            host.Run(6 * 30);
            // Looking twice at the same load shows that the second look doesn't report again.
            memory.Look();
            memory.Look();
        }

        // The first 1 is reported. 1.1 and the later 1 are not, because 0.97 in between isn't
        // enough relief; 0.9 is, so 1.2 counts as a new shortage.
        Assert.Equal([1, 1.2], reports);
    }

    [Fact]
    public void ADataFolderHasOneProgramAtATime()
    {
        using (var first = new DataFolderLock(data["game"]))
        using (var second = new DataFolderLock(data["game"]))
            Assert.Equal((false, true), (first.IsTaken, second.IsTaken));

        // Both locks are disposed by now, which must free the folder for the next program.
        using var later = new DataFolderLock(data["game"]);
        Assert.False(later.IsTaken);
    }

    [Fact]
    public void CrashNotesAreOnlyFoundAfterACrash()
    {
        // Left without Dispose on purpose: to the next run, a run that never ended properly is a
        // crash.
        var crashed = NewRun();
        CrashNotes.Set("menu", "Shop");
        crashed.Step();

        using (NewRun())
            Assert.Equal("menu: Shop", CrashNotes.OfLastCrash?.Trim());
        // The run before this one was disposed, so the note of the earlier crash must not turn up
        // again.
        using (NewRun())
            Assert.Null(CrashNotes.OfLastCrash);
    }

    [Theory]
    [InlineData("https://example.org/news", 1)]
    [InlineData("mailto:help@example.org", 1)]
    [InlineData("market://details?id=org.example", 1)]
    [InlineData("file:///bin/sh", 0)]
    [InlineData("calc.exe", 0)]
    public void OnlyAddressesOfTheWebOfMailAndOfAppStoresAreOpened(string url, int opened)
    {
        using var host = NewRun();

        EngineApplication.OpenUrl(url);

        // The headless platform keeps a list of the addresses it was asked to open, which is what
        // makes refusals countable.
        Assert.Equal(opened, ((HeadlessPlatform)host.Options.Platform).OpenedUrls.Count);
    }

    [Theory]
    [InlineData("200 OK", 5, null, "hello")]
    [InlineData("404 Not Found", 5, "HTTP 404", "hello")]
    [InlineData("200 OK", 50, "ended prematurely", "")]
    public void AWebRequestTellsWhatTheServerSaid(string status, int promisedLength, string? error, string text)
    {
        // Port 0 lets the system pick a free port, so tests can't collide over a fixed one.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        using var host = NewRun();

        var request = WebRequest.Get($"http://{server.LocalEndpoint}/news");
        // Accepting blocks this thread, so the request has to connect without any frame being run.
        // Leaving the block closes the connection, and that is what cuts the answer short when 50
        // bytes were promised and 5 sent.
        using (var caller = server.AcceptTcpClient())
        {
            var lines = new StreamReader(caller.GetStream());
            // Reads the request up to the blank line that ends its headers, or to the end of the
            // stream.
            while (lines.ReadLine() is not (null or "")) { }
            caller
                .GetStream()
                .Write(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {promisedLength}\r\n\r\nhello"));
        }
        host.RunUntil(() => request.IsDone);

        // A 404 is an error and still hands over the text of its answer.
        Assert.Equal((text, error is null), (request.Text, request.Error is null));
        Assert.Contains(error ?? "", request.Error ?? "");
    }

    [Fact]
    public void APictureCanBeFetchedOrTheFetchAborted()
    {
        using var host = NewRun();
        var file = data.Write("flag.png", new Bitmap(3, 2).ToPng());
        var (whole, aborted, broken) = (
            WebRequest.Texture(file),
            WebRequest.Texture(file),
            WebRequest.Texture(data.Write("no.png", "no"))
        );

        // Aborted before any frame has run. The wait below leaves this request out, as it must be
        // settled by the time the others are.
        aborted.Abort();
        host.RunUntil(() => whole.IsDone && broken.IsDone);

        Assert.Equal((3, null), (whole.Picture?.Width, whole.Error));
        Assert.Equal((null, "Request aborted"), (aborted.Picture, aborted.Error));
        Assert.Equal("It is not a picture.", broken.Error);
    }

    [Theory]
    [InlineData("content:Styles/Theme.xml", null)]
    [InlineData("content:../README.md", "leads out of the content folder")]
    [InlineData("file:///etc/hostname", "'file' is not accepted")]
    [InlineData("http://127.0.0.1:1/moved", "HTTP 302")]
    public void AWebRequestReachesOnlyWhatItMay(string url, string? error)
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        using var host = NewRun();

        // The address in the test data is only a placeholder for the listener's real one. With no
        // redirects allowed, the 302 itself becomes the error.
        var request = WebRequest.Get(
            url.Replace("127.0.0.1:1", $"{server.LocalEndpoint}"),
            new() { Schemes = [.. WebRequestOptions.Web, WebRequestOptions.Content], MaxRedirects = 0 }
        );
        // Other schemes never connect, so accepting a caller for them would block for good.
        if (url.StartsWith("http"))
        {
            using var caller = server.AcceptTcpClient();
            caller.GetStream().Write("HTTP/1.1 302 Found\r\nLocation: /news\r\nContent-Length: 0\r\n\r\n"u8);
        }
        host.RunUntil(() => request.IsDone);

        Assert.Contains(error ?? "", request.Error ?? "");
        Assert.Equal(error is null, request.Error is null);
    }

    [Fact]
    public void AWebRequestEndsWithItsTime()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        using var host = NewRun();

        // The listener never answers, so only the timeout of 50 ms can end the request.
        var request = WebRequest.Get(
            $"http://{server.LocalEndpoint}",
            new() { Timeout = TimeSpan.FromMilliseconds(50) }
        );
        host.RunUntil(() => request.IsDone);

        Assert.Equal("Request timeout", request.Error);
    }

    [Fact]
    public void WhatFollowsAnAwaitRunsOnTheMainThread()
    {
        using var host = NewRun();
        var steps = new List<string>();

        // The steps show where each part runs: after the Yield a frame has passed, and after the
        // worker's result the code is back where the host is current. The exception at the end
        // must land in the log instead of being lost.
        host.RunAsync(async () =>
        {
            steps.Add($"frame {Time.Frame}");
            await Task.Yield();
            steps.Add($"frame {Time.Frame}");
            steps.Add(await host.RunOnWorker(() => Task.FromResult("worker")));
            steps.Add($"{EngineHost.CurrentOrNull == host}");
            throw new InvalidOperationException("at the end");
        });
        host.Run(frames: 2);

        Assert.Equal(["frame 0", "frame 1", "worker", "True"], steps);
        Assert.Equal("at the end", Assert.Single(host.Log.Errors).Message);
    }

    public void Dispose() => data.Dispose();

    /// <summary>
    /// Sharing the data folder is what lets one run see what the last one left behind.
    /// </summary>
    EngineHost NewRun() => new(HostOptions.Headless() with { DataFolder = data.Root });
}
