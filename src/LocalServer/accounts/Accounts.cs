namespace FleetClient.LocalServer;

/// <summary>Who plays here. Any thread.</summary>
internal sealed class Accounts(Store store)
{
    private const string Names = "account/";

    /// <summary>The first ids are left to players that tests and tools make up.</summary>
    private const long FirstId = 100_001;

    private readonly Lock gate = new();

    /// <summary>
    /// The id of the account; null when the password is wrong. A name that nobody has makes an account, as there is no
    /// other way to get one.
    /// </summary>
    public long? Enter(string name, string password)
    {
        var known = store.Read<Account>(Names + name);
        if (known is not null)
        {
            return known.Password?.Is(password) == true ? known.Id : null;
        }

        return Add(name, Password.From(password)).Id;
    }

    /// <summary>The id of an account that somebody else vouches for.</summary>
    public long Enter(string name) => (store.Read<Account>(Names + name) ?? Add(name, password: null)).Id;

    private Account Add(string name, Password? password)
    {
        lock (gate)
        {
            var account = new Account(FirstId + store.Find(Names).Count, password);
            store.Write(Names + name, account);
            return account;
        }
    }

    /// <param name="Password">None for accounts of the publisher's platform.</param>
    private sealed record Account(long Id, Password? Password);
}
