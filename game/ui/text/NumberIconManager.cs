namespace Tarnesk;

/// <summary>A number made of pictures, from right to left. The template's keys are the digits.</summary>
public class NumberIconManager : Component
{
    const float StartX = 18, DiffX = -18;

    [Scene] SceneObject baseGrid;
    [Scene] SwitchableImage numberTemplate;

    public void Setup(int num)
    {
        foreach (var old in baseGrid.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        var digits = $"{num}";
        for (int i = 0; i < digits.Length; i++)
        {
            var digit = numberTemplate.Object.Copy(baseGrid);
            digit.Get<SwitchableImage>().ChangeTexture(digits[^(i + 1)].ToString());
            digit.Position = new(StartX + DiffX * i, 0);
        }
    }
}
