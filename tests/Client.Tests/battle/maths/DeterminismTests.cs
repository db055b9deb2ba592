using System.Text.RegularExpressions;

namespace FleetClient.Tests.Battles;

/// <summary>A seeded battle must be identical on every machine.</summary>
public sealed partial class DeterminismTests
{
    private static readonly string[] checkedFolders =
        ["src/Client/battle", "src/Engine/avoidance", "src/Engine/maths", "src/Engine/physics"];

    /// <summary>
    /// The results of these functions depend on the system's C library. <see cref="FleetEngine.PortableMath"/> has portable
    /// versions.
    /// </summary>
    [Fact]
    public void BattleCodeUsesOnlyPortableMath()
    {
        var errors =
            from folder in checkedFolders
            from file in Directory.EnumerateFiles(Path.Combine(Repository.Root, folder), "*.cs", SearchOption.AllDirectories)
            from line in File.ReadLines(file).Select(static (text, index) => (Text: text, Number: index + 1))
            where PlatformDependentMath.IsMatch(line.Text)
            select $"{Path.GetRelativePath(Repository.Root, file)}:{line.Number} {line.Text.Trim()}";
        Assert.Equal([], errors);
    }

    [GeneratedRegex(
        @"\b(MathF|float|Single)\.(A?(Sin|Cos|Tan)|Atan2|SinCos|Cbrt|RootN|Hypot|Pow|Exp|Log)\w*\("
        + @"|\bQuaternion\.(Slerp|CreateFrom(AxisAngle|YawPitchRoll))\(|\bMatrix\dx\d\.Create(Rotation|From(AxisAngle|Yaw))")]
    private static partial Regex PlatformDependentMath { get; }
}
