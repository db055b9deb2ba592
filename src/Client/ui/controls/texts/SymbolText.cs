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

    private const string symbols = "0123456789~!@#$%^&*()_+ \n";

    private readonly StringBuilder written = new();
    private TextCus? text;
    private Random random = Random.Shared;

    /// <summary>Number of characters of each line, including its line break.</summary>
    private int[] lineNums = [];
    private int curLine = 1;
    private int curLineNums = 1;
    private int topLine;
    private bool isScrolling;
    private float waited;

    [Authored] public int m_maxLine = 3;

    /// <summary>Maximum number of symbols per line.</summary>
    [Authored] public int m_maxNumPreLine = 30;

    /// <summary>Seconds per symbol.</summary>
    [Authored] public float m_PlaySpeed;

    /// <summary>Random seed; 0 uses a different one each time.</summary>
    [Authored] public int m_randSeed;

    /// <summary>Appends random symbols.</summary>
    public void GenerateRandom(int Length, RandomType rt)
    {
        var pool = rt == RandomType.All ? symbols.Length : symbols.Length - 1;
        for (var i = 0; i < Length; i++)
        {
            FinalHandle(symbols[random.Next(pool)]);
        }
    }

    public void FinalHandle(char c)
    {
        written.Append(c);
        curLineNums++;
        if (c != '\n')
        {
            if (curLineNums <= m_maxNumPreLine)
            {
                return;
            }

            written.Append('\n');
            curLineNums++;
        }

        EndLine();
    }

    void IFrameUpdate.FrameUpdate()
    {
        waited += Clock.Delta;
        if (waited >= m_PlaySpeed)
        {
            waited = 0f;
            GenerateRandom(1, RandomType.All);
            text?.Text = written.ToString();
        }
    }

    protected override void OnStarted()
    {
        text = GetComponent<TextCus>();
        lineNums = new int[Math.Max(m_maxLine, 1)];
        random = m_randSeed == 0 ? new Random() : new Random(m_randSeed);
    }

    /// <summary>Ends the current line. If all lines are used, the oldest one is removed.</summary>
    private void EndLine()
    {
        lineNums[curLine - 1] = curLineNums - 1;
        curLineNums = 1;
        if (curLine < lineNums.Length)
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

        written.Remove(0, lineNums[topLine]);
        topLine = (topLine + 1) % lineNums.Length;
    }
}
