using Server;
using World = Stage.World;

namespace Desktop;

/// <summary>Tells the player what is wrong with the saved game, before and while it is played.</summary>
public static class SaveNotice
{
    const string Title = "お知らせ", Quit = "終了する";

    /// <summary>Begins the game as soon as its folder can be used.</summary>
    public static void Begin(World world, SessionOptions options, Action<Session> begun)
    {
        try
        {
            var session = new Session(world, options);
            begun(session);
            session.Begin();
        }
        catch (SaveFault fault)
        {
            Dialog.Show(Title, Words(fault), fault.Trouble == SaveTrouble.Damaged ? "続ける" : "もう一度", () => Begin(world, options, begun), Quit, world.Machine.Quit);
        }
    }

    /// <summary>What the player has just done was not saved, and therefore not done.</summary>
    public static void Show(SaveFault fault) => Dialog.Show(Title, Words(fault));

    static string Words(SaveFault fault) => fault.Trouble switch
    {
        SaveTrouble.InUse => "ゲームはもう動いています。\n開いているほうを閉じてから、もう一度お試しください。",
        SaveTrouble.DiskFull => "空き容量が足りないため、遊んだ記録を保存できません。\n空きを作ってから、もう一度お試しください。",
        SaveTrouble.Damaged => $"遊んだ記録に、壊れて読めないところがありました。\n読めるところから続けます。\n元のファイルは残してあります。\n{fault.File}",
        _ => $"遊んだ記録を保存できません。\nこの場所に書き込めるようにしてください。\n{fault.File}",
    };
}
