using FleetClient.ContentBuilder;

namespace FleetClient.Tests.Content;

/// <summary>Files saved in the editors replace those that the build generates from lists.</summary>
public sealed class SavedFileTests : System.IDisposable
{
    private const string Skill = "Assets/Res/Data/Skill/skill_7_game.json";

    private readonly DirectoryInfo root = Directory.CreateTempSubdirectory("fleet-content-");

    [Fact]
    public void SavedSkillOverridesTheGeneratedOneUntilDeleted()
    {
        var folders = new ContentFolders(Path.Combine(root.FullName, "content"), Path.Combine(root.FullName, "out"));
        var built = Path.Combine(folders.Assets, Skill);
        Write("weapons/Ships.weapons", """{ "Weapons": { "Gun": { "Skill": 7, "Range": 300, "Speed": 90 } } }""");
        Assert.DoesNotContain("saved", Build());
        var made = File.ReadAllText(built);

        Write(Skill, "{ }");
        Assert.Single(Build().Split('\n'), static line => line.Contains($"{Skill} is taken from the saved file"));
        Assert.Equal("{ }", File.ReadAllText(built));
        Assert.DoesNotContain("saved", Build());

        File.Delete(Path.Combine(folders.Sources, Skill));
        Build();
        Assert.Equal(made, File.ReadAllText(built));

        string Build()
        {
            var output = new StringWriter();
            Assert.True(new Builder(folders, output).Run([new WeaponStep(), new FileStep()]), output.ToString());
            return output.ToString();
        }
    }

    public void Dispose() => root.Delete(recursive: true);

    private void Write(string name, string text)
    {
        var file = Path.Combine(root.FullName, "content", name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
