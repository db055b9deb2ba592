/*
 * Turns the rest of a replay URL into an id and replies with the stored bytes, or with an empty
 * 404.
 */
using System.Globalization;
using System.Net;

namespace FleetClient.LocalServer;

/// <summary>Sends replay files by id, such as "1.log".</summary>
internal static class ReplayFiles
{
    /// <summary>
    /// NumberStyles.None allows digits only: "12.log" finds id 12, "-1.log" gives 404.
    /// </summary>
    public static Task Send(HttpExchange call, string name, ReplayStore store) =>
        name is [.. var number, '.', 'l', 'o', 'g']
        && long.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var id)
        && store.Find(id) is { } file
            ? call.Reply(HttpStatusCode.OK, file)
            : call.Reply(HttpStatusCode.NotFound, "");
}
