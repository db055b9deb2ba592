/*
 * Lays out the ground grid from copies of the line template, and offers two checks whose results
 * are only logged. InitVorpack draws the grid at the end of the start, and buttons of the test
 * window run the checks.
 */
using System.Globalization;
using System.Numerics;
using FleetClient;
using FleetEngine;
using PB;

namespace Orv;

// Ground grid, and two manual platform tests.
public sealed partial class Init
{
    /// <summary>
    /// Indexes -10 to 9 give 20 offsets from -1000 to 900, so the loop draws 40 lines, 20 in each
    /// direction.
    /// </summary>
    private const int FirstLine = -10;
    private const int LastLine = 9;
    private const float LineStep = 100f;
    private const float LineEnd = 1000f;

    public void DrawNetGrid()
    {
        // DrawLine relies on this check, as it uses the template without testing it again.
        if (!Exists(lineTem))
        {
            return;
        }

        var root = new SceneObject("LinesRoot", Transform).Transform;
        for (var i = FirstLine; i <= LastLine; i++)
        {
            var place = i * LineStep;
            DrawLine(root, $"line-x-{i}", new Vector3(-LineEnd, 0f, place), new Vector3(LineEnd, 0f, place));
            DrawLine(root, $"line-z-{i}", new Vector3(place, 0f, LineEnd), new Vector3(place, 0f, -LineEnd));
        }
    }

    /// <summary>Tests whether dictionary entries can be removed during iteration.</summary>
    public static void DicRemoveTest()
    {
        var numbers = new Dictionary<int, int> { [1] = 1, [2] = 2 };
        // Current .NET allows Remove during enumeration, so both entries go and 0 is logged; older
        // runtimes throw InvalidOperationException at the next step.
        foreach (var number in numbers.Keys)
        {
            numbers.Remove(number);
        }

        EngineLog.Info(numbers.Count.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Tests the deserialisation of a message.</summary>
    public static void TestPb()
    {
        byte[] message = [0x08, 0xB7, 0xF0, 0xD4, 0xBB, 0x82, 0x30];
        EngineLog.Info($"{ProtobufNetUtil.Deserialize<S2CHeartBeat>(message)?.serverTime}");
    }

    private void DrawLine(Transform root, string name, Vector3 from, Vector3 to)
    {
        // The copy is activated explicitly, so the template itself can stay inactive.
        var copy = SceneObject.Instantiate(lineTem!, root);
        (copy.Name, copy.Active) = (name, true);
        var line = copy.GetComponent<LineRenderer>()!;
        (line.Points, line.StartWidth, line.EndWidth) = ([from, to], 1f, 1f);
    }
}
