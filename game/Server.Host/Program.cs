/*
 * Runs the game server as a process: it parses the options, opens the game server on its data,
 * puts Kestrel with a Transport before it and waits for the shutdown. The game server is opened
 * before the web app and so disposed after it, since requests need it to the last. The exit code
 * is 0 after a normal end, 2 for a wrong command line and 1 for trouble with files or the network.
 */
using DioramaEngine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.Hosting;
using Wrenfield.Dunmarrow.DMShared;
using Wrenfield.Dunmarrow.GameServer;
using Wrenfield.Dunmarrow.GameServer.Host;

// Looked for before parsing, so it helps even beside options that are wrong.
if (args.Contains("--help"))
{
    Console.WriteLine(Options.Usage);
    return 0;
}

try
{
    var options = Options.Parse(args);
    var data = options.PreparedFolder is { } folder
        ? new BalanceFolder(ContentFolder.Balance, folder)
        : new BalanceFolder(ContentFolder.Balance).BeforeFirstNight;
    await using var server = GameServer.Open(options.Settings, data, DeviceClock.Instance);

    // The empty builder has no request log, in which the sockets' tokens would stand.
    var builder = WebApplication.CreateEmptyBuilder(new());
    builder
        .WebHost.UseKestrelCore()
        .ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(options.Address, options.Port, endpoint =>
            {
                if (options.Certificate is { } certificate)
                    endpoint.UseHttps(certificate);
            });
            // The transport itself refuses bodies that are too long, and answers. This higher limit only cuts off what
            // nobody reads.
            kestrel.Limits.MaxRequestBodySize = 2 * GameServerWire.MaxLength;
        });
    await using var app = builder.Build();
    app.UseWebSockets();
    app.Run(new Transport(new(server), app.Lifetime.ApplicationStopping).Serve);

    await app.StartAsync();
    // With port 0 the real number is known only after the start, so this can't come earlier.
    Console.WriteLine($"listening {new Uri(app.Urls.First()).Port}");
    // Not awaited: the watch runs beside the server until the stopping token ends it.
    if (options.MaintenanceFile is { } file)
        _ = MaintenanceFile.Watch(file, server, options.Settings.Log, app.Lifetime.ApplicationStopping);
    await app.WaitForShutdownAsync();
    return 0;
}
catch (UsageException wrong)
{
    Console.Error.WriteLine($"{wrong.Message}\n\n{Options.Usage}");
    return 2;
}
catch (Exception failure) when (failure is DataFileException or IOException)
{
    // A port that is already taken also ends here, as an IOException.
    Console.Error.WriteLine(failure.Message);
    return 1;
}
