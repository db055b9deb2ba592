namespace FleetClient;

/// <summary>Login data and functions for folders that can't reference the login code; see <see cref="Ports"/>.</summary>
public interface IAccountService
{
    /// <summary>Id of the player's account; 0 before the login.</summary>
    long AccountId { get; }

    /// <summary>Token that authenticates the player at the game server. Secret: never log it.</summary>
    string? Token { get; }

    int LoginNodeId { get; }

    /// <summary>Opens a web page of the publisher with the player already logged in.</summary>
    void OpenWebPage(string url);

    /// <summary>Downloads the current notices from the login site.</summary>
    void FetchNotices();
}
