using System.Text;
using Tarnesk.Config;

namespace Tests.Core;

/// <summary>The files of reference data that the client carries.</summary>
[Collection("game")]
public class MasterFileTests
{
    static byte[] Container(params string[] files)
    {
        var bytes = new MemoryStream();
        var writer = new BinaryWriter(bytes);
        writer.Write(files.Length);
        foreach (var file in files.Select(Encoding.UTF8.GetBytes))
        {
            writer.Write(file.Length);
            writer.Write(file);
        }
        return bytes.ToArray();
    }

    [Fact]
    public void TheFourFilesComeInOneAndTheFirstRecordOfAnIdStays()
    {
        var loader = new ClientConfigLoadHelper();
        loader.ReadStream(Container(
            """{"a":{"card_id":-7,"card_name":"first"},"b":{"card_id":-7,"card_name":"second"}}""", "",
            """{"a":{"item_id":-7,"item_name":"rope","background":3}}""",
            """{"informations":[{"infor_type":1},{"infor_type":3},{"infor_type":1,"infor_title":"t","information":{"page":[{"main_title":"m","row":[{"content":["a",{"third_title":"c"},5]}]},{}]}}]}""",
            "ignored"));
        loader.ReadStream(Container("""{"a":{"card_id":-7,"card_name":"third"}}""", "oops"));
        Assert.Equal("first", CardConfigHelper.Instance.Get(-7).CardName);
        Assert.Equal(("rope", 3), (ItemConfigHelper.Instance.Get(-7).ItemName, ItemConfigHelper.Instance.Get(-7).BackGround));
        Assert.Null(EquipmentConfigHelper.Instance.Get(-7));

        var help = InformationConfigHelper.Instance.InforData;
        var pages = help.YingJieModel.InforModel.Pages;
        Assert.Null(help.FormationModel);
        Assert.Equal(["a", "5"], pages[0].Rows[0].Contents);
        Assert.Equal(("c", null), (pages[0].Rows[0].ChildContents[0].ThirdTitle, pages[0].Rows[0].ChildContents[0].Contents));
        Assert.Empty(pages[1].Rows);
    }

    [Fact]
    public void AContainerThatIsCutOffIsAnError() =>
        Assert.Throws<EndOfStreamException>(() => new ClientConfigLoadHelper().ReadStream(Container("{}")[..^1]));
}
