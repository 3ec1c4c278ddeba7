/** The loads of one record, of which the latest counts. Each answers nothing when it has not brought it. */
export class Loads {
  private underWay: Promise<boolean> | null = null;

  follow<T>(load: Promise<T>): Promise<T> {
    const end = load
      .then(Boolean, () => false)
      .then((hasCome) => {
        if (this.underWay === end) {
          this.underWay = null;
        }
        return hasCome;
      });
    this.underWay = end;
    return load;
  }

  /** Waits for the record that is on its way, or else asks anew: one that has come already may be old by now. */
  async fresh(reload: () => unknown): Promise<boolean> {
    if (this.underWay && (await this.settled())) {
      return true;
    }
    reload();
    return this.settled();
  }

  private async settled(): Promise<boolean> {
    let hasCome = false;
    while (this.underWay) {
      hasCome = await this.underWay;
    }
    return hasCome;
  }
}
