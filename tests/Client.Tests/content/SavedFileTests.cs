/*
 * Checks which file is used when a weapon list generates a skill and the sources also hold a saved
 * file for the same asset path. The test rebuilds into one output folder through three states,
 * generated, saved and deleted again, so each assertion depends on what the builds before it left
 * there.
 */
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
        var generatedFile = Path.Combine(folders.Assets, Skill);
        // Skill 7 of this weapon produces the file named by the Skill constant.
        Write("weapons/Ships.weapons", """{ "Weapons": { "Gun": { "Skill": 7, "Range": 300, "Speed": 90 } } }""");
        Assert.DoesNotContain("saved", BuildContent());
        var generatedText = File.ReadAllText(generatedFile);

        Write(Skill, "{ }");
        Assert.Single(BuildContent().Split('\n'), static line => line.Contains($"{Skill} is taken from the saved file"));
        Assert.Equal("{ }", File.ReadAllText(generatedFile));
        // The notice belongs to the build that switches to the saved file; a repeated build
        // without changes must not print it again.
        Assert.DoesNotContain("saved", BuildContent());

        File.Delete(Path.Combine(folders.Sources, Skill));
        // With the saved file gone, the build must restore the generated text even though the
        // weapon list is unchanged.
        BuildContent();
        Assert.Equal(generatedText, File.ReadAllText(generatedFile));

        string BuildContent()
        {
            var output = new StringWriter();
            Assert.True(new BuildRunner(folders, output).Run([new WeaponStep(), new FileStep()]), output.ToString());
            return output.ToString();
        }
    }

    public void Dispose() => root.Delete(recursive: true);

    private void Write(string assetPath, string text)
    {
        var file = Path.Combine(root.FullName, "content", assetPath);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
