/*
 * Stands in for the parts of the client that a network session talks to. Notifications are
 * appended to Told as short lines in call order, while questions are answered from properties that
 * a test sets beforehand.
 */
using PB;

namespace FleetClient.Tests.Net;

/// <summary>The rest of the client as the network sees it: writes down what it is told.</summary>
internal sealed class Neighbours : ISessionNeighbours
{
    public List<string> Told { get; } = [];

    public long AccountId { get; set; } = 7;

    public string? Token { get; set; }

    public S2CFightEnter? FightEnter { get; set; }

    /// <summary>
    /// Knows no message by default, so every lookup returns null until a test replaces it.
    /// </summary>
    public Func<int, string?> NameOfMessage { get; set; } = _ => null;

    public bool IsInBattle { get; set; }

    public string? GetS2CProtoNameByProtoId(int protoId) => NameOfMessage(protoId);

    public bool IsEnterBattle() => IsInBattle;

    public void ShowFlutter(string text) => Told.Add($"tip {text}");

    public void OpenLoginQueue(LoginQueueInfo place) => Told.Add($"queue {place.loginQueueIdx}");

    public void CloseLoginQueue() => Told.Add("no queue");

    /// <summary>
    /// A null role is written as "role " with nothing after the space.
    /// </summary>
    public void SetRoleInfo(RoleInfo? role) => Told.Add($"role {role?.roleName}");

    public void StartScripts() => Told.Add("scripts");

    public void PlayBeginVideo() => Told.Add("video");

    /// <summary>
    /// Changes FightEnter instead of adding a line to Told.
    /// </summary>
    public void ForgetFightEnter() => FightEnter = null;

    public void RefreshNetDelay(int milliseconds) => Told.Add($"delay {milliseconds}");
}
