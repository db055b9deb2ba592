/*
 * Builds small sets of weapons, effects, tables and data files in a temporary folder and checks
 * that broken references are reported with file and line. Build runs the effect, weapon and file
 * steps before the reference check, requires failure, and returns the errors with their paths cut
 * to the file name. The first test compares complete messages in the order of the output; the
 * second sorts them and compares only file and line.
 */
using FleetClient.ContentBuilder;

namespace FleetClient.Tests.Content;

/// <summary>Checks for missing assets of battles, which would otherwise go unnoticed.</summary>
public sealed class AssetReferenceStepTests : System.IDisposable
{
    private readonly DirectoryInfo root = Directory.CreateTempSubdirectory("fleet-content-");

    public void Dispose() => root.Delete(recursive: true);

    [Fact]
    public void MissingAssetsAndUnusedDevicesAreReported()
    {
        // Asset names are derived from the weapon's name. Gun_Pre is supplied by the effects file
        // below, so Gun lacks only its hit effect and its sound, while Jump has no effect of its
        // own at all.
        Write("weapons/Ships.weapons", """
            { "Weapons": {
              "Gun": { "Skill": 7, "Range": 300, "Speed": 90, "HitSound": "Bang" },
              "Jump": { "Skill": 8, "Kind": "Teleport" },
            } }
            """);
        Write("effects/Skills.effects", """
            { "Place": "BattleSkill", "Effects": { "Gun_Pre": { "Kind": "Dot" }, "Muzzle_Pre": { "Kind": "Dot" } } }
            """);
        Write("effects/kinds/Dot.json", "{}");
        Write("tables/Drone.json", """[{ "droneId": 1 }, { "droneId": 2, "trailRN": "Gone", "device": 5 }]""");
        // The two battles fail differently: 3 names a scene without a file, and 4 names no scene.
        Write("tables/Battle.json", """[{ "battleId": 3, "sceneRNs": ["Void"] }, { "battleId": 4 }]""");
        // Drone 2 carries device 5, so that device counts as used, but no weapon has its skill 9.
        // Device 6 is the reverse: skill 7 belongs to Gun, but nothing carries the device.
        Write("tables/Device.json", """
            [
              { "deviceId": 5, "skillRenderId": 9 },
              { "deviceId": 6, "skillRenderId": 7 },
            ]
            """);

        Assert.Equal(
            [
                "Battle.json:1: row 1 (battleId 3): file 'Assets/Res/Scene/Battle/Void.scene' not found",
                "Battle.json:1: row 2 (battleId 4): the battle has no scene in sceneRNs",
                "Device.json:2: row 1 (deviceId 5): the device fires nothing: no weapon in weapons/ has \"Skill\": 9",
                "Device.json:3: row 2 (deviceId 6): the device is unused: add it to a ship's muzzleInfo, "
                    + "or give it to players in server/NewPlayer.json",
                "Drone.json:1: row 2 (droneId 2): file 'Assets/Res/Prefab/Battle/Drone/Gone.prefab' not found",
                "Ships.weapons:2: file 'Assets/Res/Prefab/Battle/Skill/Gun_Hit_Pre_High.prefab' not found",
                "Ships.weapons:2: file 'Assets/Res/Audio/Sound3DS/Bang.wav' not found",
                "Ships.weapons:3: file 'Assets/Res/Prefab/Battle/Skill/Jump_Pre_High.prefab' not found",
            ],
            Build());
    }

    [Fact]
    public void DamagedSkillAndModelFilesAreReported()
    {
        Write("tables/Battle.json", "[]");
        Write("Assets/Res/Data/Skill/skill_7_game.json", """{ "$type": "Orv.XPlayCutSceneData", "id": 7,""" + "\n");
        Write("Assets/Res/Data/Skill/emitter_7.json", "{}");
        Write("Assets/Res/Data/Role/role_Cut.json", "{\n\n  \"shapes\": [");
        Write("Assets/Res/Data/Role/role_Empty.json", "{}");
        Assert.Equal(
            ["emitter_7.json:1", "role_Cut.json:3", "role_Empty.json:1", "skill_7_game.json:2"],
            Build().Select(static line => string.Join(':', line.Split(':')[..2])).Order());
    }

    /// <returns>All errors.</returns>
    private IEnumerable<string> Build()
    {
        var output = new StringWriter();
        var folders = new ContentFolders(Path.Combine(root.FullName, "content"), Path.Combine(root.FullName, "out"));
        Assert.False(new BuildRunner(folders, output).Run(
            [new EffectStep(), new WeaponStep(), new FileStep(), new AssetReferenceStep()]));
        // Only lines that name a content file are kept. The first colon ends the path, and the
        // folder before the file name is dropped because it differs in each run.
        return output.ToString().Split('\n').Where(static line => line.Contains("content/"))
            .Select(static line => Path.GetFileName(line[..line.IndexOf(':')]) + line[line.IndexOf(':')..]);
    }

    private void Write(string assetPath, string text)
    {
        var file = Path.Combine(root.FullName, "content", assetPath);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
