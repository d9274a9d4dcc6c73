/*
 * Turns the command line into one checked record before the data file or any connection is opened.
 * Parse walks through the arguments from left to right, and each option that needs a value takes
 * it from the same queue. Rules that concern several options are checked after the last one. A
 * mistake ends in a UsageException, which the start-up code prints together with Usage before it
 * exits with 2.
 */
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Wrenfield.Dunmarrow.GameServer.Host;

sealed class UsageException(string message) : Exception(message);

/// <summary>
/// Null means that the option wasn't given: without a certificate the server speaks plain http, and
/// without a maintenance file nothing is watched.
/// </summary>
sealed record Options(
    GameServerSettings Settings,
    IPAddress Address,
    int Port,
    string? PreparedFolder,
    string? MaintenanceFile,
    X509Certificate2? Certificate
)
{
    public const string Usage = """
        --data <file>       the saved games; made if it isn't there
        --port <number>     7350 unless given; 0 takes any free one
        --key <key>         what clients must present to log in
        --listen <address>  127.0.0.1 unless given; any other needs a key of your own
        --certificate <file> serves https: a PEM file with the certificate and its key
        --prepared <folder> new players begin with the account that "Balance save" wrote there, not with the first night
        --debug             allows trial calls and calls in another player's name
        --maintenance <file> warns the players while it holds a time, and closes the logins at that time
        --test-services     a store that charges nothing, and a login that anybody can use; only for this machine
        --no-pace-check     takes a night or a raid for won however soon; for scripts, which outrun the clock
        """;

    public static Options Parse(string[] args)
    {
        // What stands here holds for options that aren't given. Each option replaces the record
        // with a changed copy, so when one is given twice, its last value counts.
        var settings = new GameServerSettings
        {
            DataFile = "",
            ChecksPace = true,
            HasCampaigns = false,
            Log = Console.Error.WriteLine,
        };
        var (address, port) = (IPAddress.Loopback, 7350);
        string? preparedFolder = null;
        string? maintenanceFile = null;
        X509Certificate2? certificate = null;
        // An option's value leaves the queue within the same turn. With "--port 8000 --debug", the
        // first turn takes both "--port" and "8000", and the second begins at "--debug".
        for (var rest = new Queue<string>(args); rest.TryDequeue(out var option); )
        {
            switch (option)
            {
                case "--data":
                    settings = settings with { DataFile = Value() };
                    break;
                case "--key":
                    settings = settings with { ServerKey = Value() };
                    break;
                case "--prepared":
                    preparedFolder = Value();
                    // Checked at once, so that a mistyped folder stops the start before a data
                    // file is made.
                    if (!Directory.Exists(preparedFolder))
                        throw new UsageException($"There is no folder {preparedFolder}.");
                    break;
                case "--maintenance":
                    // The file needn't exist yet. The watcher takes a missing one for no warning,
                    // and finds it once it appears.
                    maintenanceFile = Value();
                    break;
                case "--certificate":
                    certificate = ReadCertificate(Value());
                    break;
                case "--debug":
                    settings = settings with { Debug = true };
                    break;
                case "--test-services":
                    settings = settings with
                    {
                        HasTestStore = true,
                        HasAdvertisements = true,
                        Verifiers = TestIdentityVerifier.ForFacebook,
                    };
                    break;
                case "--no-pace-check":
                    settings = settings with { ChecksPace = false };
                    break;
                case "--port":
                    // The range of ushort is that of ports: 65535 passes, while 65536 and -1 are
                    // refused. 0 passes too and leaves the choice to the system.
                    port = ushort.TryParse(Value(), out var number) ? number : throw Wrong();
                    break;
                case "--listen":
                    // Takes addresses only, not host names: "localhost" is refused.
                    address = IPAddress.TryParse(Value(), out var parsed) ? parsed : throw Wrong();
                    break;
                default:
                    throw new UsageException($"There is no option {option}.");
            }

            // Both local functions use the option of the current turn, so "--port abc" is answered
            // with "--port lacks a valid value."
            string Value() => rest.TryDequeue(out var value) && value != "" ? value : throw Wrong();

            UsageException Wrong() => new($"{option} lacks a valid value.");
        }

        // These checks wait for the end of the loop, so that the order of options doesn't matter:
        // --listen may come before the --key that it needs.
        if (settings.DataFile == "")
            throw new UsageException("--data is needed.");
        // Passing the default key explicitly is refused as well, since the values are compared. On
        // loopback it will do, as only this machine can connect.
        if (!IPAddress.IsLoopback(address) && settings.ServerKey == GameServerSettings.DefaultServerKey)
            throw new UsageException("Everybody knows the default key. Choose one with --key.");
        if (!IPAddress.IsLoopback(address) && settings.HasTestStore)
            throw new UsageException("With --test-services anybody could take goods for nothing. Leave out --listen.");
        // This is only a warning; the server starts all the same.
        if (!IPAddress.IsLoopback(address) && certificate is null)
            settings.Log(
                "Warning: without --certificate, players' tokens travel in clear. Whoever can listen in can play as them."
            );
        return new(settings, address, port, preparedFolder, maintenanceFile, certificate);
    }

    static X509Certificate2 ReadCertificate(string file)
    {
        // A missing file is an IOException and a missing key a CryptographicException; both become
        // a usage error. The certificate read from PEM is disposed here, and the one loaded from
        // its export belongs to the caller.
        try
        {
            // Windows serves with no key that only lies in memory. What comes from PKCS#12 has one that is stored there.
            using var certificate = X509Certificate2.CreateFromPemFile(file);
            return X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pkcs12), password: null);
        }
        catch (Exception failure) when (failure is CryptographicException or IOException)
        {
            throw new UsageException($"{file} holds no certificate with its key: {failure.Message}");
        }
    }
}
