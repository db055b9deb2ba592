using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>Somebody who may log in, and what the network tells about him.</summary>
internal sealed class TestPlayer : ISessionNeighbours
{
    public long AccountId => 7;

    public string? Token { get; set; }

    /// <summary>The line over everything else; empty when there is nothing to say.</summary>
    public string Notice { get; set; } = "";

    public RoleInfo? Role { get; private set; }

    public S2CFightEnter? FightEnter { get; set; }

    public void SetRoleInfo(RoleInfo? role) => Role = role;

    public void ShowFlutter(string text) => Notice = text;

    public void OpenLoginQueue(LoginQueueInfo place) => Notice = $"排队 In the queue: {place.loginQueueIdx}";

    public void CloseLoginQueue() => Notice = "";

    public void StartScripts() => NetworkManager.Instance.C2SInitialized();
}
