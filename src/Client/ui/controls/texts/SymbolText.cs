using System.Text;
using FleetEngine;

namespace FleetClient;

/// <summary>A block of random symbols that types itself and scrolls up when it is full.</summary>
[Scripted]
public class SymbolText : Component, IFrameUpdate
{
    public enum RandomType
    {
        All,

        /// <summary>Without line breaks.</summary>
        NoSpace,
    }

    private const string m_randCharList = "0123456789~!@#$%^&*()_+ \n";

    private readonly StringBuilder m_randomStr = new();
    private TextCus? m_text;
    private Random random = Random.Shared;

    /// <summary>How long each line is, its end included.</summary>
    private int[] m_lineNums = [];
    private int m_curLine = 1;
    private int m_curLineNums = 1;
    private int m_topLineIndxe;
    private bool m_benginRemoveLine;
    private float m_intervalTime;

    [Authored] public int m_maxLine = 3;

    /// <summary>The most symbols in a line.</summary>
    [Authored] public int m_maxNumPreLine = 30;

    /// <summary>Seconds for each symbol.</summary>
    [Authored] public float m_PlaySpeed;

    /// <summary>The same seed writes the same symbols; 0 takes any.</summary>
    [Authored] public int m_randSeed;

    /// <summary>Writes some more symbols.</summary>
    public void GenerateRandom(int Length, RandomType rt)
    {
        var pool = rt == RandomType.All ? m_randCharList.Length : m_randCharList.Length - 1;
        for (var i = 0; i < Length; i++)
        {
            FinalHandle(m_randCharList[random.Next(pool)]);
        }
    }

    public void FinalHandle(char c)
    {
        m_randomStr.Append(c);
        m_curLineNums++;
        if (c != '\n')
        {
            if (m_curLineNums <= m_maxNumPreLine)
            {
                return;
            }

            m_randomStr.Append('\n');
            m_curLineNums++;
        }

        EndLine();
    }

    void IFrameUpdate.FrameUpdate()
    {
        m_intervalTime += Clock.Delta;
        if (m_intervalTime >= m_PlaySpeed)
        {
            m_intervalTime = 0f;
            GenerateRandom(1, RandomType.All);
            m_text?.Text = m_randomStr.ToString();
        }
    }

    protected override void OnStarted()
    {
        m_text = GetComponent<TextCus>();
        m_lineNums = new int[Math.Max(m_maxLine, 1)];
        random = m_randSeed == 0 ? new Random() : new Random(m_randSeed);
    }

    /// <summary>Once all lines have been full, each new one drives out the oldest.</summary>
    private void EndLine()
    {
        m_lineNums[m_curLine - 1] = m_curLineNums - 1;
        m_curLineNums = 1;
        if (m_curLine < m_lineNums.Length)
        {
            m_curLine++;
            if (!m_benginRemoveLine)
            {
                return;
            }
        }
        else
        {
            (m_benginRemoveLine, m_curLine) = (true, 1);
        }

        m_randomStr.Remove(0, m_lineNums[m_topLineIndxe]);
        m_topLineIndxe = (m_topLineIndxe + 1) % m_lineNums.Length;
    }
}
