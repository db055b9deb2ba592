/*
 * Turns each weapon list into one build unit, whose callback writes a timeline and an emitter for
 * every weapon with a skill id of its own. Problems in an entry are reported with the line of its
 * name but don't stop the output. A repeated skill id does, because both weapons would write to
 * the same paths.
 */
using System.Text;
using FleetEngine;
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Builds timelines and emitters from weapon lists, such as "weapons/Ships.weapons". They are stored under the skill id of
/// the weapon's device. Files saved by the skill test mode take precedence.
/// </summary>
public sealed class WeaponStep : IBuildStep
{
    private const string SavedFolder = "Assets/Res/Data/Skill";

    public string Name => "weapons";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders) =>
        from file in folders.Find("weapons", ".weapons")
        select new BuildUnit(
            Path.GetFileNameWithoutExtension(file),
            [file, typeof(EmitterData).Assembly.Location, .. folders.Find(SavedFolder, ".json")],
            result => Build(folders, file, result));

    private static void Build(ContentFolders folders, string file, BuildUnitResult result)
    {
        try
        {
            var weapons = JsonDataReader.Read<WeaponList>(File.ReadAllBytes(file)).Weapons;
            foreach (var (name, weapon) in weapons)
            {
                var (nextWeapon, line) = (weapons.GetValueOrDefault(weapon.Then), FindLine(file, name));
                foreach (var problem in FindProblems(weapon, nextWeapon))
                {
                    result.Report(new BuildError(file, line, $"{name}: {problem}"));
                }

                // The search always succeeds, because the weapon itself matches. If A and B both
                // have skill 7 and A comes first, A is written and B is reported and skipped.
                if (weapons.First(other => other.Value.Skill == weapon.Skill).Key is var firstName && firstName != name)
                {
                    result.Report(new BuildError(file, line, $"{name}: {firstName} already has skill {weapon.Skill}"));
                    continue;
                }

                Write(
                    PathDefine.GetSkillDataPath(weapon.Skill), line,
                    SkillTimelineSerializer.Write(TimelineWriter.Write(name, weapon)));
                // Looks through the whole list, so a follow-up weapon may stand before or after
                // the weapon that names it.
                var isFollowUp = weapons.Values.Any(other => other.Then == name);
                Write(
                    PathDefine.GetEmitterDataPath(weapon.Skill), line,
                    Orv.JsonHelper.ToJson(EmitterWriter.Write(name, weapon, nextWeapon, isFollowUp)));
            }
        }
        catch (TemplateException error)
        {
            // The try block surrounds the loop, so an error here also ends the work on the
            // remaining weapons of the list.
            result.Report(file, error);
        }

        void Write(string path, int line, string text) =>
            result.WriteUnlessSaved(folders, path, Encoding.UTF8.GetBytes(text), line);
    }

    private static IEnumerable<string> FindProblems(WeaponEntry weapon, WeaponEntry? nextWeapon)
    {
        if (weapon.Skill < 1)
        {
            yield return "a skill id is required";
        }

        if (EmitterWriter.IsBeam(weapon.Kind) && (weapon.Rest <= 0 || weapon.Life < weapon.Rest))
        {
            yield return "the beam never hits, because Life is shorter than Rest";
        }
        else if (weapon.Kind == ESkillType.Laser && !CompletesAllHits(weapon))
        {
            yield return "the laser ends before its last hit, so it does less damage than the device's description says";
        }

        // Null doesn't match this pattern, so a weapon with a sphere collider passes.
        if (weapon.Box is { Length: not 3 })
        {
            yield return "Box must have three numbers";
        }

        if (weapon.Then != "" && nextWeapon is null)
        {
            yield return $"unknown weapon {weapon.Then}";
        }
    }

    /// <summary>
    /// True if a laser lasts long enough for all its hits. Each hit does a part of the damage, and the first comes only
    /// after one interval.
    /// </summary>
    private static bool CompletesAllHits(WeaponEntry weapon)
    {
        const float StepSeconds = 0.033f;
        var hitCount = MathF.Floor(weapon.Life / weapon.Rest);
        // Rest is rounded up to whole steps, and one step is added. With Rest 0.5 a hit takes 16
        // steps; Life 1.2 allows 2 hits, and 33 steps take 1.089 s, which fits. Life 1.05 also
        // allows 2 hits but is too short.
        return ((hitCount * MathF.Ceiling(weapon.Rest / StepSeconds)) + 1) * StepSeconds < weapon.Life;
    }

    /// <summary>
    /// FindIndex counts from 0 and returns -1 if nothing matches, so the result is a line number
    /// from 1, or 0 if the quoted name isn't found.
    /// </summary>
    private static int FindLine(string file, string name) =>
        Array.FindIndex(File.ReadAllLines(file), line => line.Contains($"\"{name}\"")) + 1;
}
