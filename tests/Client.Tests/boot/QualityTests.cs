/*
 * Rates graphics chips, memory and processors through QualityHelper and compares each result with
 * a fixed quality level from 0 to 4, or -1 where the name gives no rating. The inputs are
 * literals, so no device or engine is needed.
 */
namespace FleetClient.Tests.Boot;

public sealed class QualityTests
{
    /// <summary>
    /// Tuple items are evaluated from left to right, so IsGpuNotSupported is read after
    /// CheckAndroidGpu has handled the same name. Rows without a third argument expect false. Level
    /// 0 alone doesn't mean too old: Adreno 610 is supported, 419 is not.
    /// </summary>
    [Theory]
    [InlineData("Adreno (TM) 640", 4)]
    [InlineData("Adreno (TM) 610", 0)]
    [InlineData("Adreno (TM) 725", 2)]
    [InlineData("Adreno (TM) 710", 0)]
    [InlineData("Adreno (TM) 740", 4)]
    [InlineData("Adreno (TM) 419", 0, true)]
    [InlineData("Adreno (TM) 512", 1)]
    [InlineData("Mali-G76 MP16", 3)]
    [InlineData("ARM Mali-G72", 1)]
    [InlineData("Mali-G52 MC2", 0)]
    [InlineData("Mali-T880", 1)]
    [InlineData("Mali-T860", 0, true)]
    [InlineData("Mali-400 MP", 0)]
    [InlineData("PowerVR SGX 544", 0)]
    [InlineData("PowerVR Rogue GE8320", -1)]
    [InlineData("NVIDIA Tegra X1", 3)]
    [InlineData("NVIDIA GeForce RTX 3060 Ti/PCIe/SSE2", -1)]
    [InlineData("llvmpipe (LLVM 19.1.7, 256 bits)", -1)]
    [InlineData("", -1)]
    public void GpuNameDecidesTheQualityLevel(string gpuName, int expectedLevel, bool isTooOld = false) =>
        Assert.Equal((expectedLevel, isTooOld), (QualityHelper.CheckAndroidGpu(gpuName), QualityHelper.IsGpuNotSupported));

    [Theory]
    [InlineData("Apple A7 GPU", 0)]
    [InlineData("Apple A15 GPU", 4)]
    [InlineData("Apple M1", -1)]
    public void AppleGpuGenerationDecidesTheQualityLevel(string gpuName, int expectedLevel) =>
        Assert.Equal(expectedLevel, QualityHelper.CheckIOSGpu(gpuName));

    [Fact]
    public void MemoryAndCpuDecideTheQualityLevel()
    {
        // Steps lie at 3500 and 4500: 3499 gives 0, 3500 and 4499 give 2, and 4500 gives 4.
        Assert.Equal([0, 2, 2, 4], new[] { 3499, 3500, 4499, 4500 }.Select(QualityHelper.CheckAndroidMemory));
        // Both values count: (4000, 3) gets only 0 despite its high first value.
        Assert.Equal(
            [0, 0, 1, 2, 3, 4],
            new[] { (4000, 3), (1598, 8), (1800, 4), (2398, 8), (2400, 8), (2799, 4) }
                .Select(static cpu => QualityHelper.CheckAndroidCpu(cpu.Item1, cpu.Item2)));
    }
}
