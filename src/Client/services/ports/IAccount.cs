namespace FleetClient;

/// <summary>What the login has brought, for those below it.</summary>
public interface IAccount
{
    /// <summary>0 before a login.</summary>
    long AccountId { get; }

    /// <summary>Proves to the game server who the player is. A secret: never logged.</summary>
    string? Token { get; }

    int LoginNodeId { get; }

    /// <summary>Opens a page of the publisher, where the player is logged in already.</summary>
    void OpenWebPage(string url);

    /// <summary>Asks the login site for its notices.</summary>
    void FetchNotices();
}
