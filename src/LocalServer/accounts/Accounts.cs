namespace FleetClient.LocalServer;

/// <summary>Who plays here. Any thread.</summary>
internal sealed class Accounts(Store store)
{
    private const string Names = "account/";

    /// <summary>The first ids are left to players that tests and tools make up.</summary>
    private const long FirstId = 100_001;

    private readonly Lock gate = new();

    /// <summary>The last one that was given; 0 before somebody new has come.</summary>
    private long lastId;

    /// <summary>
    /// The id of the account; null when the password is wrong. A name that nobody has makes an account, as there is no
    /// other way to get one.
    /// </summary>
    public long? Enter(string name, string password)
    {
        var account = store.Read<Account>(Names + name) ?? FindOrAdd(name, Password.From(password));
        return account.Password?.Is(password) == true ? account.Id : null;
    }

    /// <summary>The id of an account that somebody else vouches for.</summary>
    public long Enter(string name) => FindOrAdd(name, password: null).Id;

    /// <summary>In one step, as the same name may come twice at once.</summary>
    private Account FindOrAdd(string name, Password? password)
    {
        lock (gate)
        {
            if (store.Read<Account>(Names + name) is { } known)
            {
                return known;
            }

            var account = new Account(FindFreeId(), password);
            store.Write(Names + name, account);
            return account;
        }
    }

    /// <summary>Behind all that were ever given, also to accounts that a damaged file has lost but for what they own.</summary>
    private long FindFreeId()
    {
        if (lastId == 0)
        {
            var accounts = store.Find(Names).Select(name => store.Read<Account>(name)!.Id);
            lastId = accounts.Concat(PlayerStorage.FindOwners(store)).Append(FirstId - 1).Max();
        }

        return ++lastId;
    }

    /// <param name="Password">None for accounts of the publisher's platform.</param>
    private sealed record Account(long Id, Password? Password);
}
