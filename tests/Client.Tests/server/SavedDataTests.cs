using System.Text.Json.Nodes;
using FleetClient.LocalServer;

namespace FleetClient.Tests.Server;

public sealed class SavedDataTests
{
    /// <summary>
    /// Data is saved under the names of its classes and members. If one is renamed or removed, every player loses that data
    /// with the next update.
    /// </summary>
    [Fact]
    public void DataOfEarlierVersionsIsStillRead()
    {
        var types = new[] { typeof(GameServer), typeof(PB.BagInfo) }.SelectMany(static type => type.Assembly.GetTypes())
            .Where(static type => type.Namespace is "FleetClient.LocalServer" or "PB").ToLookup(static type => type.Name);
        var file = Path.Combine(Repository.Root, "tests/Client.Tests/server/SavedData.json");
        Assert.All(StoredJson.ReadMembers(File.ReadAllBytes(file)), entry =>
        {
            Assert.True(types.Contains(entry.Name), $"There is no class {entry.Name}.");
            var value = typeof(StoredJson).GetMethod(nameof(StoredJson.Read))!.MakeGenericMethod(types[entry.Name].First())
                .Invoke(null, [entry.Json])!;
            var result = StoredJson.Write(value);
            Assert.True(
                JsonNode.DeepEquals(JsonNode.Parse(entry.Json), JsonNode.Parse(result)), $"saved: {entry.Json}\nread: {result}");
        });
    }
}
