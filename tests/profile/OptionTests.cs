namespace Tests;

[Collection("game")]
public class OptionTests
{
    [Fact]
    public void SwitchesWorkAtOnceAndOutliveTheProgram()
    {
        using var game = new Game();
        game.Enter();
        void Turn(string name, string way) { game.Host.Click(game.Host.Find(name).Find($"default{way}Button")!); game.Play.Rest(0.6); }
        bool Guides() => game.Host.World.Find("zazuduObject") != null;
        Assert.True(Guides() && SoundService.Instance.SoundManager.isSeOn);

        game.Host.Click(new System.Numerics.Vector2(484, 262));
        game.Tap("optionButton");
        Turn("allStopSetButton", "Off");
        Turn("helpSetButton", "Off");
        Assert.False(SoundService.Instance.SoundManager.isSeOn);
        // Asking for one notice asks for notices.
        Turn("notificationSetButton", "Off");
        Turn("rubySetButton", "Off");
        Turn("rubySetButton", "On");
        Assert.Equal(1, game.Host.Find<SwitchingSwapOnOffButton>("notificationSetButton").GetIsButton());
        game.Host.World.FindAll<SettingSlider>().First().SetValue(0.25f);
        game.Tap("endButton");
        game.Tap("closeButton", 1);
        Assert.Equal(("HomeView", false), (game.Shown, Guides()));

        game.StartAgain();
        game.Enter();
        Assert.Equal((false, false), (SoundService.Instance.SoundManager.isSeOn, Guides()));
        game.Open("OptionView");
        Assert.Equal(0.25f, game.Host.World.FindAll<SettingSlider>().First().Object.GetBelow<Slider>()!.Value);
        game.Tap("initButton");
        Assert.True(SoundService.Instance.SoundManager.isSeOn);
    }
}
