/*
 * Keeps named secrets in the system's store, one Storage per name, with a copy of each in memory.
 * Read and Write go by that copy and reach the store through Open, which remembers a failure too.
 * Where there is no store, the copy alone serves until the program ends.
 */
using System.Text;
using Microsoft.Identity.Client.Extensions.Msal;

namespace DioramaEngine.Desktop;

/// <summary>The system's own store for what nobody else may read. Without one, secrets last for this run.</summary>
sealed class KeyStore
{
    const string Schema = "diorama.secret";

    readonly Dictionary<string, string> known = [];
    readonly Dictionary<string, Storage?> stores = [];

    public string Read(string name)
    {
        // The store is asked once per name. Finding nothing is remembered as empty text, so a
        // later Read doesn't ask again.
        if (!known.TryGetValue(name, out var secret))
            known[name] = secret = Encoding.UTF8.GetString(Open(name)?.ReadData() ?? []);
        return secret;
    }

    public void Write(string name, string secret)
    {
        known[name] = secret;
        Open(name)?.WriteData(Encoding.UTF8.GetBytes(secret));
    }

    Storage? Open(string name)
    {
        if (stores.TryGetValue(name, out var store))
            return store;

        // Only Windows keeps anything in the file, and encrypts it for this user.
        var program = EngineApplication.Identifier;
        var properties = new StorageCreationPropertiesBuilder($"{name}.secret", EngineApplication.DataFolder)
            .WithLinuxKeyring(Schema, "default", name, new("program", program), new("name", name))
            .WithMacKeyChain(program, name)
            .Build();
        try
        {
            store = Storage.Create(properties);
            // Creating the storage doesn't show whether it works; this tries it out and throws if
            // it doesn't.
            store.VerifyPersistence();
        }
        catch (MsalCachePersistenceException exception)
        {
            store = null;
            var reason = exception.InnerException ?? exception;
            Log.Info($"The system has no key store, so '{name}' is forgotten at the end: {reason.Message}");
        }
        return stores[name] = store;
    }
}
