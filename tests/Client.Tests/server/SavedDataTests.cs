using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using FleetClient.LocalServer;

namespace FleetClient.Tests.Server;

public sealed class SavedDataTests
{
    /// <summary>Saved data as an earlier version has written it, by class name.</summary>
    private static readonly List<(string Name, string Json)> savedData = [.. StoredJson.ReadMembers(
        File.ReadAllBytes(Path.Combine(Repository.Root, "tests/Client.Tests/server/SavedData.json")))];

    /// <summary>
    /// Data is saved under the names of its classes and members. If one is renamed or removed, every player loses that data
    /// with the next update.
    /// </summary>
    [Fact]
    public void DataOfEarlierVersionsIsStillRead()
    {
        var types = new[] { typeof(GameServer), typeof(PB.BagInfo) }.SelectMany(static type => type.Assembly.GetTypes())
            .Where(static type => type.Namespace is "FleetClient.LocalServer" or "PB").ToLookup(static type => type.Name);
        Assert.All(savedData, entry =>
        {
            Assert.True(types.Contains(entry.Name), $"There is no class {entry.Name}.");
            var value = typeof(StoredJson).GetMethod(nameof(StoredJson.Read))!.MakeGenericMethod(types[entry.Name].First())
                .Invoke(null, [entry.Json])!;
            var result = StoredJson.Write(value);
            Assert.True(
                JsonNode.DeepEquals(JsonNode.Parse(entry.Json), JsonNode.Parse(result)), $"saved: {entry.Json}\nread: {result}");
        });
    }

    /// <summary>Otherwise nothing would protect new data from a later rename. Add missing classes to SavedData.json.</summary>
    [Fact]
    public void AllSavedClassesAreTested()
    {
        var names = Directory.EnumerateFiles(
                Path.Combine(Repository.Root, "src/LocalServer"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(static file => Regex.Matches(File.ReadAllText(file), @"\.GetData<(\w+)>"))
            .Select(static match => match.Groups[1].Value).ToHashSet();
        Assert.NotEmpty(names);
        Assert.Empty(names.Except(savedData.Select(static entry => entry.Name)));
    }
}
