using System.Text;
using FleetEngine;

namespace FleetClient;

/// <summary>Text effect: types random symbols and scrolls up when the text area is full.</summary>
[Scripted]
public class SymbolText : Component, IFrameUpdate
{
    public enum RandomType
    {
        All,

        /// <summary>Random symbols without line breaks.</summary>
        NoSpace,
    }

    private const string Symbols = "0123456789~!@#$%^&*()_+ \n";

    private readonly StringBuilder content = new();
    private TextCus? label;
    private Random random = Random.Shared;

    /// <summary>Number of characters of each line, including its line break.</summary>
    private int[] lineLengths = [];
    private int curLine = 1;
    private int curLineLength = 1;
    private int topLine;
    private bool isScrolling;
    private float elapsed;

    [Authored] public int m_maxLine = 3;

    /// <summary>Maximum number of symbols per line.</summary>
    [Authored] public int m_maxNumPreLine = 30;

    /// <summary>Seconds per symbol.</summary>
    [Authored] public float m_PlaySpeed;

    /// <summary>Random seed; 0 uses a different one each time.</summary>
    [Authored] public int m_randSeed;

    /// <summary>Appends random symbols.</summary>
    public void GenerateRandom(int length, RandomType randomType)
    {
        var symbolCount = randomType == RandomType.All ? Symbols.Length : Symbols.Length - 1;
        for (var i = 0; i < length; i++)
        {
            FinalHandle(Symbols[random.Next(symbolCount)]);
        }
    }

    public void FinalHandle(char c)
    {
        content.Append(c);
        curLineLength++;
        if (c != '\n')
        {
            if (curLineLength <= m_maxNumPreLine)
            {
                return;
            }

            content.Append('\n');
            curLineLength++;
        }

        EndLine();
    }

    void IFrameUpdate.FrameUpdate()
    {
        elapsed += Clock.Delta;
        if (elapsed >= m_PlaySpeed)
        {
            elapsed = 0f;
            GenerateRandom(1, RandomType.All);
            label?.Text = content.ToString();
        }
    }

    protected override void OnStarted()
    {
        label = GetComponent<TextCus>();
        lineLengths = new int[Math.Max(m_maxLine, 1)];
        random = m_randSeed == 0 ? new Random() : new Random(m_randSeed);
    }

    /// <summary>Ends the current line. If all lines are used, the oldest one is removed.</summary>
    private void EndLine()
    {
        lineLengths[curLine - 1] = curLineLength - 1;
        curLineLength = 1;
        if (curLine < lineLengths.Length)
        {
            curLine++;
            if (!isScrolling)
            {
                return;
            }
        }
        else
        {
            (isScrolling, curLine) = (true, 1);
        }

        content.Remove(0, lineLengths[topLine]);
        topLine = (topLine + 1) % lineLengths.Length;
    }
}
