namespace FleetClient.LocalServer;

/// <summary>Names, ids and passwords of all accounts on this server. Thread-safe.</summary>
internal sealed class AccountRegistry(Store store)
{
    private const string Names = "account/";

    /// <summary>Lower ids are reserved for players created by tests and tools.</summary>
    private const long FirstAccountId = 100_001;

    private readonly Lock accountsLock = new();

    /// <summary>Last assigned id; 0 until the first new account is created.</summary>
    private long lastId;

    /// <summary>
    /// Returns the account's id, or null if the password is wrong. An unknown name creates a new account, as there is no
    /// separate registration. Capitals don't matter, because players who forget them would seem to have lost everything.
    /// </summary>
    public long? LogIn(string name, string password)
    {
        var account = Find(name) ?? FindOrAdd(name, Password.From(password));
        return account.Password?.Matches(password) == true ? account.Id : null;
    }

    /// <summary>Returns the id of an account that was authenticated by the publisher's platform.</summary>
    public long LogIn(string name) => FindOrAdd(name, password: null).Id;

    /// <summary>Prefers the exact name: older accounts may differ only in capitals.</summary>
    private Account? Find(string name) => store.Read<Account>(Names + name)
        ?? store.Find(Names).Where(key => key.Equals(Names + name, StringComparison.OrdinalIgnoreCase))
            .Select(store.Read<Account>).FirstOrDefault();

    /// <summary>
    /// Returns or creates an account atomically, because two requests with the same name may arrive at once.
    /// </summary>
    private Account FindOrAdd(string name, Password? password)
    {
        lock (accountsLock)
        {
            if (store.Read<Account>(Names + name) is { } existing)
            {
                return existing;
            }

            var account = new Account(AllocateId(), password);
            store.Write(Names + name, account);
            return account;
        }
    }

    /// <summary>
    /// Returns an id above all existing ones, including those of accounts that were lost in a damaged file but still have
    /// player data.
    /// </summary>
    private long AllocateId()
    {
        if (lastId == 0)
        {
            var accountIds = store.Find(Names).Select(name => store.Read<Account>(name)!.Id);
            lastId = accountIds.Concat(PlayerStorage.FindAccountIds(store)).Append(FirstAccountId - 1).Max();
        }

        return ++lastId;
    }

    /// <param name="Password">Null for accounts of the publisher's platform.</param>
    private sealed record Account(long Id, Password? Password);
}
