namespace Hairpin.Game.Tests;

public class QualityTests
{
    static readonly DeviceInfo GoodPhone = new()
    {
        IsHandheld = true,
        MemoryMB = 6144,
        Processors = 8,
        ProcessorMHz = 2400,
        GpuName = "Adreno (TM) 650",
        ShaderLevel = 50,
        SupportsAstc = true,
        SupportsInstancing = true,
        ScreenPixels = 1080 * 2400,
    };

    static readonly DeviceInfo CheapPhone = GoodPhone with
    {
        MemoryMB = 3072,
        Processors = 4,
        ProcessorMHz = 1800,
        GpuName = "Mali-G52",
        ShaderLevel = 45,
        ScreenPixels = 720 * 1600,
    };

    public static TheoryData<DeviceInfo, float, QualityLevel> Devices => new()
    {
        { GoodPhone, 73.1f, QualityLevel.MidHigh },
        { CheapPhone, 36.3f, QualityLevel.LowMid },
        { GoodPhone with { GpuName = "Adreno (TM) 610" }, 67.3f, QualityLevel.LowMid },
        { GoodPhone with { GpuName = "Adreno" }, 67.3f, QualityLevel.MidHigh },
        { GoodPhone with { GpuName = "Xclipse 920" }, 58.2f, QualityLevel.Medium },
        { GoodPhone with { GpuName = "Mali-G78 MP14" }, 76.0f, QualityLevel.MidHigh },
        { GoodPhone with { GpuName = "Mali-G710" }, 73.1f, QualityLevel.MidHigh },
    };

    [Theory]
    [MemberData(nameof(Devices))]
    public void A_handheld_is_judged_by_its_data_sheet(DeviceInfo device, float composite, QualityLevel tier)
    {
        var assessed = QualityController.DetermineDeviceTierAndroid(device);

        Assert.Equal(composite, assessed.Composite, tolerance: 0.06f);
        Assert.Equal(tier, assessed.Tier);
    }

    [Fact]
    public void A_desktop_starts_high_and_keeps_what_the_player_chose()
    {
        using var game = GameHost.Bare();
        Assert.Equal(QualityLevel.High, QualityController.CurrentTier);
        Assert.Equal(1, RenderQuality.Current.RenderScale);

        QualityController.SetUserTierOverride(QualityLevel.Low, persist: true);
        game.Frame();
        using var next = game.Kill();

        Assert.Equal(QualityLevel.Medium, QualityController.CurrentTier);
        Assert.Equal("low", QualityController.GetCurrentAllowedBand());
        Assert.Equal(0.7f, RenderQuality.Current.RenderScale);
    }

    [Theory]
    [InlineData(25, QualityLevel.MidHigh)]
    [InlineData(45, QualityLevel.High)]
    public void A_slow_machine_steps_down_once_and_only_for_this_run(int framesPerSecond, QualityLevel expected)
    {
        using var game = GameHost.Bare();
        game.FrameSeconds = 1.0 / framesPerSecond;
        for (var starts = 0; starts < 2; starts++)
        {
            EventManager.StartGame?.Invoke();
            game.Run(seconds: 16);
            Assert.Equal(expected, QualityController.CurrentTier);
        }

        using var next = game.Restart();
        Assert.Equal(QualityLevel.High, QualityController.CurrentTier);
    }

    [Fact]
    public void One_stalled_frame_is_no_slow_machine()
    {
        using var game = GameHost.Bare();
        EventManager.StartGame?.Invoke();
        game.Run(seconds: 6);
        game.Frame(elapsedSeconds: 20);
        game.Run(seconds: 12);

        Assert.Equal(QualityLevel.High, QualityController.CurrentTier);
    }

    [Theory]
    [InlineData(90, QualityLevel.MidHigh)]
    [InlineData(92, QualityLevel.Medium)]
    public void An_assessment_is_trusted_for_three_months(int days, QualityLevel expected)
    {
        using var first = GameHost.Bare(rebind: container => container.Bind(GoodPhone));
        var later = Time.DeviceUtcNow.AddDays(days);
        first.Frame();

        // The cache doesn't look at the processor or the screen, so only a new assessment notices these.
        var slower = GoodPhone with { Processors = 2, ProcessorMHz = 1000, ScreenPixels = 480 * 800 };
        using var second = GameHost.Bare(folder: first.DataFolder, date: later, rebind: container => container.Bind(slower));

        Assert.Equal(expected, QualityController.BaseTier);
    }

    [Fact]
    public void A_weak_handheld_ignores_a_choice_beyond_its_means_and_loses_fog_and_shadows()
    {
        using var desktop = GameHost.Bare();
        QualityController.SetUserTierOverride(QualityLevel.High, persist: true);
        desktop.Frame();

        using var phone = GameHost.Bare(folder: desktop.DataFolder, rebind: container => container.Bind(CheapPhone));

        Assert.Equal(QualityLevel.LowMid, QualityController.CurrentTier);
        Assert.Equal([QualityLevel.Low, QualityLevel.LowMid, QualityLevel.Medium], QualityController.AllowedTiers);
        Assert.True(RenderQuality.Current is { FrameRate: 30, Fog: false, Shadows: false });
    }
}
